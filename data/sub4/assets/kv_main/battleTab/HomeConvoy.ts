import { type Atlas, content, type Node, pictureNamed, type Skeleton, type Sprite } from '#engine';
import type { Chariot } from '../../kv_res/theme/Chariot';
import { CAR_INIT_Y, DIFF_Y, ROLE_INIT_Y } from '../../kv_res/theme/convoyHeights';
import { dressHero, heroFigure, heroPictures } from '../../kv_res/theme/themeNames';
import { userData } from '../../QoC/UserData';
import { Logger } from '../../QoLibs/core/Logger';
import { ComponentBase } from '../../QoLibs/ui/ComponentBase';
import { homeArt } from './homeArt';

const RETRY_SECONDS = 2;

/** The player's war car as it will go into battle. */
export class HomeConvoy extends ComponentBase {
  chariot!: Chariot;
  /** The floors in the order of `userData.heroList`, and the weapons on each. */
  cars: Sprite[] = [];
  batteries: Sprite[] = [];
  /** Holds the hero and the deck under the hero. */
  heroGroup!: Node;
  role!: Skeleton;
  private _held: Atlas | null = null;

  /** Shows the era's convoy. The old one stays until the new hero and cars can be drawn whole. */
  refresh(): void {
    const { timeline, era } = userData;
    const figure = heroFigure(timeline, era);
    const pictures = [pictureNamed(`${homeArt.cars()}/che00`), ...heroPictures(timeline, era)];
    const isLoaded = content.figure(figure) && content.hasPagesOf(pictures);
    if (isLoaded || !this.role.figure) this._build();
    if (isLoaded) return;
    Promise.all([content.readFigure(figure), content.loadPagesOf(pictures)]).then(
      () => this.isValid && this.refresh(),
      (error: unknown) => {
        Logger.error('skData error  ::', error);
        if (this.isValid) this.schedule(this.refresh, RETRY_SECONDS, 1);
      },
    );
  }

  /** Locked floors are left out without a gap. */
  private _build(): void {
    const folder = homeArt.cars();
    const atlas = content.atlas(folder);
    this.addRef(atlas);
    this.decRef(this._held);
    this._held = atlas;

    let shown = 0;
    userData.heroList.forEach((weapon, slot) => {
      const car = this.cars[slot];
      car.frame = pictureNamed(`${folder}/car${weapon}`);
      this.batteries[slot].frame = pictureNamed(`${folder}/battery${weapon}`);
      car.node.y = CAR_INIT_Y + DIFF_Y * shown;
      car.node.active = userData.unlockHeroList.includes(weapon);
      if (car.node.active) shown++;
    });
    this.heroGroup.y = ROLE_INIT_Y + DIFF_Y * shown;
    this.chariot.dress(homeArt.theme());
    dressHero(this.role, userData.timeline, userData.era);
  }
}
