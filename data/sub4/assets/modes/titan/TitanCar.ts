import { type Node, Sprite } from '#engine';
import { RoleCar } from '../../kv_battle/convoy/RoleCar';
import { GameEvent } from '../../kv_battle/core/GameConst';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import { showDamage } from '../../kv_battle/effects/DamageNumbers';
import { dungeonRow } from './rules';
import { withImpacts } from './TitanImpacts';
import { titanFaceOf, TitanKey } from './titanKeys';
import { TitanWeapon } from './TitanWeapon';

/** The position of the titan's node within the car's node. */
export const TITAN_PLACE = { x: 10, y: -32 };

/** The titan in the hero car's place. Its fall wins the dungeon. */
export class TitanCar extends RoleCar {
  /** Where the damage numbers rise from. */
  wound!: Node;
  /** The HUD's pictures of the titan's face. */
  faces: Node[] = [];
  protected override readonly fallWins = true;
  private _titanWeapon: TitanWeapon | null = null;

  override onLoad(): void {
    super.onLoad();
    // Remove the walls after a loss too, so that the soldiers run off. Otherwise the titan would keep attacking them
    // behind the result popup.
    this.hear(GameEvent.GAME_STATUS, this.hideExWalls);
  }

  override attacked(damage: number): void {
    const before = this._hp;
    super.attacked(damage);
    showDamage(this.wound, before - this._hp, true);
  }

  protected override _initData(): void {
    const { boss } = dungeonRow();
    const weapon = (this._titanWeapon = gameNodePool.take(TitanKey.titan(boss), TitanWeapon));
    for (const face of this.faces) face.requireComponent(Sprite).frame = titanFaceOf(boss);
    if (weapon) {
      this.node.addChild(weapon.node).setPosition(TITAN_PLACE.x, TITAN_PLACE.y);
      this.spAnim = weapon.weaponSp;
      this.dieSp.figure = weapon.weaponSp.figure;
      weapon._initData();
    }
    super._initData();
  }

  protected override die(): void {
    this._titanWeapon?.setTitanDie(true);
    // `dieSp` takes over with the same figure. Clear this one, so that a running attack emits no more events, and hide
    // it, because two titans would show while it fades.
    this.spAnim.clear();
    this.spAnim.node.active = false;
    super.die();
    withImpacts(this.dieSp.currentEntry);
  }
}
