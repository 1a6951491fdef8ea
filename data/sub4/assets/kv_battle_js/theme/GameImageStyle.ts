import { content, type Skeleton, type Sprite } from '#engine';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import type { Chariot } from './Chariot';
import { dressHero, heroFigure, type SceneryPart, sceneryPicture } from './themeNames';

const SCENERY: readonly SceneryPart[] = ['bg', 'ta', 'ta01', 'ta02', 'farBg'];

/** Dresses a battle's car, hero and land. The layer calls it behind the curtain, before anything reads the figure. */
export class GameImageStyle extends ComponentBase {
  bg!: Sprite;
  farBg!: Sprite;
  ta!: Sprite;
  ta01!: Sprite;
  ta02!: Sprite;
  chariot!: Chariot;
  role!: Skeleton;

  /** Resolves when the hero is there. */
  async dressMainBattle(): Promise<void> {
    const { timeline, era, selectLevel } = userData;
    this.chariot.dress({ timeline: userData.getHeroUseTimeline(), era: userData.getHeroUseEra() });
    this.dressLand(timeline, selectLevel);
    await this.initHero(timeline, era);
  }

  private dressLand(timeline: number, level: number): void {
    for (const part of SCENERY) {
      const name: string = sceneryPicture(timeline, level, part);
      if (content.hasPicture(name)) this[part].frame = name;
      else Logger.error(`${name} miss...`);
    }
  }

  private async initHero(timeline: number, era: number): Promise<void> {
    const figure = await content.loadFigure(heroFigure(timeline, era));
    if (!this.isValid) return;
    this.addRef(figure);
    dressHero(this.role, timeline, era);
  }
}
