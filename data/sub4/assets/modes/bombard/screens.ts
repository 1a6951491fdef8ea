import type { Node } from '#engine';
import type { BattleRules } from '../../kv_battle/core/BattleRules';
import { GameAudio } from '../../kv_battle/core/GameAudio';
import { gameNodePool } from '../../kv_battle/core/GameNodePool';
import type { ThrowBoomVo } from '../../kv_battle/core/payloads';
import type { PoolContents } from '../../kv_battle/core/poolContents';
import { PoolKey } from '../../kv_battle/core/poolKeys';
import { SpAnimListener } from '../../kv_battle/effects/SpAnimListener';
import { preloadSounds } from '../../kv_battle/layer/preloadBattleSounds';
import { heroFigure, type Theme } from '../../kv_res/theme/themeNames';
import { MINI_MODES } from '../../QoC/miniModes';
import { SoundsName } from '../../QoC/SoundsName';
import { UserEvent } from '../../QoC/UserData';
import { SHELL_BLAST } from '../shared/cannon/CannonShell';
import { KillsResultPopup } from '../shared/KillsResultPopup';
import { initMainBattle } from '../shared/mainBattle';
import { ModeBattleLayer } from '../shared/ModeBattleLayer';
import { ModeScene } from '../shared/ModeScene';
import { DEATH_SOUND } from './bdEmemyItem';

declare module '../../QoLibs/core/EventManager' {
  interface BusEvents {
    [UserEvent.BOMBARD_DO_BOMB]: [ThrowBoomVo];
  }
}

/** Whose clothes the cannoneer wears. */
const HERO: Theme = { timeline: 1, era: 2 };

const loadBombardGamePool = (): PoolContents => ({
  artFolders: [],
  figures: [heroFigure(HERO.timeline, HERO.era)],
  lists: [{ folder: 'entity/', keys: [PoolKey.boom(SHELL_BLAST)], spare: 5 }],
});

export class BombardGameScene extends ModeScene {
  protected readonly mode = MINI_MODES.bombard;
}

/** Holds the board and shows the explosions. The board decides the level: the battle manager's run never starts. */
export class BombardGameLayer extends ModeBattleLayer {
  declare effectLayer: Node;
  /** The board's parent. */
  sideGameNode!: Node;
  protected readonly mode = MINI_MODES.bombard;
  protected readonly logName = 'BombardGameLayer';

  override onLoad(): void {
    super.onLoad();
    this.hear(UserEvent.BOMBARD_DO_BOMB, this.showSideBoom);
  }

  showSideBoom({ id, wPos }: ThrowBoomVo): void {
    const explosion = gameNodePool.take(PoolKey.boom(id), SpAnimListener);
    if (!explosion) return;
    this.effectLayer.addChild(explosion.node).worldPosition = wPos;
    explosion.play();
    GameAudio.instance.play(SoundsName.SHELL_BLAST);
  }

  protected makeRules(): BattleRules {
    return { ...initMainBattle(), pools: loadBombardGamePool, look: { hero: HERO } };
  }

  protected layOut(board: Node): void {
    preloadSounds([SoundsName.BATTLE_ATK_SHOT, SoundsName.SHELL_BLAST, DEATH_SOUND, SoundsName.TITAN_STEP]);
    this.sideGameNode.addChild(board);
  }
}

export class BombardResultPopup extends KillsResultPopup {
  protected readonly mode = MINI_MODES.bombard;
}
