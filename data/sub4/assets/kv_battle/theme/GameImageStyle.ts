import { content, type Skeleton, type Sprite } from '#engine';
import type { Chariot } from '../../kv_res/theme/Chariot';
import { dressHero, type SceneryPart, sceneryPicture } from '../../kv_res/theme/themeNames';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { GameEvent } from '../core/GameConst';
import { gameMgr } from '../core/GameManager';

const SCENERY: readonly SceneryPart[] = ['sky', 'bg', 'ta', 'ta01', 'ta02', 'farBg'];

/**
 * Sets the pictures of a battle's car, hero and land. It sits on the layer's root so that it handles `GAME_INIT` before
 * the hero's weapon reads the hero's figure.
 */
export class GameImageStyle extends ComponentBase {
  sky!: Sprite;
  bg!: Sprite;
  farBg!: Sprite;
  ta!: Sprite;
  ta01!: Sprite;
  ta02!: Sprite;
  /** Null in a battle without a hero car. */
  chariot: Chariot | null = null;
  role: Skeleton | null = null;

  override onLoad(): void {
    super.onLoad();
    this.hear(GameEvent.GAME_INIT, this._initStatus);
  }

  /** The hero's figure has been loaded with the pools. */
  initHero(): void {
    const { hero } = gameMgr.rules.look;
    if (hero && this.role) dressHero(this.role, hero.timeline, hero.era);
  }

  private _initStatus(): void {
    this.initHero();
    const { car, land } = gameMgr.rules.look;
    if (car) this.chariot?.dress(car);
    if (land) this.dressLand(land.timeline, land.level);
  }

  private dressLand(timeline: number, level: number): void {
    for (const part of SCENERY) {
      const name: string = sceneryPicture(timeline, level, part);
      if (content.hasPicture(name)) this[part].frame = name;
      else Logger.error(`${name} miss...`);
    }
  }
}
