import { instantiate, type Node } from '#engine';
import { GuideNewMng } from '../../kv_res/guide/GuideNewMng';
import { DungeonId, dungeonOf, isDungeonUnlocked } from '../../QoC/dungeons';
import { GameConfig } from '../../QoC/GameConfig';
import { MINI_MODES } from '../../QoC/miniModes';
import type { BossLevelInfo } from '../../QoC/rows/dungeonRows';
import { UserEvent } from '../../QoC/UserData';
import { FragmentBase } from '../../QoLibs/ui/FragmentBase';
import { PopupManager } from '../../QoLibs/ui/PopupManager';
import { enterSideFromCard, isOffered } from '../miniGames/enterMiniGame';
import { BossLevelItem, type CardClick } from './BossLevelItem';
import type { ChooserParams } from './BossLevelPopup';

const BOSS_CARD_GUIDE = 26;

/** A server may list a dungeon that the game does not have. */
const hasCard = ({ id }: BossLevelInfo) =>
  id === DungeonId.SIDE ? isOffered(MINI_MODES.side) : dungeonOf(id) !== undefined;

/** The dungeon tab: a card for each row of `GameConfig.bossLevel`. */
export class BossFragment extends FragmentBase {
  /** The inactive template that the cards are cloned from. */
  bossLevelItem!: Node;
  content!: Node;

  override onLoad(): void {
    super.onLoad();
    this.hearWhileShown(UserEvent.DAY_RENEWED, this.initUI);
  }

  override onEnable(): void {
    super.onEnable();
    this.initUI();
  }

  initUI(): void {
    const rows = GameConfig.bossLevel.filter(hasCard).toSorted((a, b) => a.sort - b.sort);
    rows.forEach((row, index) => {
      const card = (this.content.children[index] ?? this.addCard(row)).requireComponent(BossLevelItem);
      card.updateUI(row);
    });
    // Attach the guide to the page: as a child of the card, its shade would be clipped by the list and covered by later
    // cards.
    if (rows.some((row) => row.id === DungeonId.BOSS && isDungeonUnlocked(row))) {
      GuideNewMng.instance.checkGuide(BOSS_CARD_GUIDE, this.node);
    }
  }

  readonly onItemClickCb: CardClick = (row, costsVideo) => {
    if (row.id === DungeonId.SIDE) return void enterSideFromCard(costsVideo);
    const params: ChooserParams = { data: row };
    PopupManager.instance.show({ bundleName: 'kv_main', path: 'popup/BossLevelPopup', params });
  };

  private addCard({ id }: BossLevelInfo): Node {
    const card = this.content.addChild(instantiate(this.bossLevelItem));
    card.name = `dungeon${id}`;
    card.active = true;
    card.requireComponent(BossLevelItem).setClickCb(this.onItemClickCb);
    return card;
  }
}
