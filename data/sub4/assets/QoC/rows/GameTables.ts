import type { FuncOpenType } from '../enums/FuncType';
import type { BattleInfo, EnemyInfo, FoodInfo, HeroInfo, RoleInfo, SupplyInfo } from './battleRows';
import type { BossDungeonInfo, BossLevelInfo, TitanDungeonInfo, TitanInfo } from './dungeonRows';
import type {
  BasicInfo,
  DailyTaskInfo,
  EvolveInfo,
  FoodAdInfo,
  FuncOpenInfo,
  SignDayInfo,
  StoreOfferInfo,
  StylePos,
  TimelineInfo,
} from './homeRows';
import type { CardCopywriting, CardInfo, DrawCardRateInfo, LevelStep, SkillCopywriting, SkillInfo } from './itemRows';
import type {
  BallBoardInfo,
  BombardGameInfo,
  DfGameInfo,
  DropGameInfo,
  OrganTypeInfo,
  WaterInfo,
  WaterOrganInfo,
} from './modeRows';

/** The section `game` of the remote config. A server's config may hold rows that are only an id: lookups skip them. */
export interface GameTables {
  readonly basic: BasicInfo;
  readonly battle: readonly BattleInfo[];
  readonly role: readonly RoleInfo[];
  readonly hero: readonly HeroInfo[];
  readonly enemy: readonly EnemyInfo[];
  readonly food: readonly FoodInfo[];
  readonly evolve: readonly EvolveInfo[];
  readonly timeline: readonly TimelineInfo[];
  /** Not used by any screen yet. */
  readonly goldTimeline: readonly { readonly era: number; readonly moreGold: number; readonly moreFood: number }[];
  /** How much each chaos universe adds to prices and enemy strength, as shares of the table's values. */
  readonly chaos: { readonly priceStep: number; readonly enemyBase: number; readonly enemyStep: number };
  readonly foodAd: FoodAdInfo;
  readonly supply: readonly (SupplyInfo | { readonly id: number })[];
  readonly funcOpen: Readonly<Partial<Record<FuncOpenType, FuncOpenInfo>>>;
  readonly stylePos: StylePos;

  readonly drawCardRate: readonly DrawCardRateInfo[];
  readonly drawCard: readonly CardInfo[];
  readonly cardCopywriting: readonly CardCopywriting[];
  readonly cardNum: readonly LevelStep[];
  readonly skill: readonly SkillInfo[];
  readonly skillCopywriting: Readonly<Record<number, SkillCopywriting>>;
  readonly skillNum: readonly LevelStep[];

  readonly bossLevel: readonly BossLevelInfo[];
  readonly gameMode: readonly BossDungeonInfo[];
  readonly gameMode2: readonly TitanDungeonInfo[];
  readonly boss: readonly EnemyInfo[];
  readonly titan: readonly TitanInfo[];

  readonly store: readonly StoreOfferInfo[];
  readonly dailyTask: Readonly<Record<number, DailyTaskInfo>>;
  readonly clock: readonly SignDayInfo[];

  /** The mini modes' levels, in order from level 1. */
  readonly dfGame: readonly DfGameInfo[];
  readonly sideGame: readonly BallBoardInfo[];
  readonly pullerGame: readonly BallBoardInfo[];
  readonly gunerGame: readonly BallBoardInfo[];
  readonly dropGame: readonly DropGameInfo[];
  readonly organType: readonly OrganTypeInfo[];
  readonly waterGame: readonly WaterInfo[];
  readonly waterOrgan: readonly WaterOrganInfo[];
  readonly bombardGame: readonly BombardGameInfo[];
}

/** Every table by name. "optional" ones may be empty: the game then does without what they offer. */
export const TABLES: Record<keyof GameTables, 'needed' | 'optional'> = {
  basic: 'needed',
  battle: 'needed',
  role: 'needed',
  hero: 'needed',
  enemy: 'needed',
  food: 'needed',
  evolve: 'needed',
  timeline: 'needed',
  goldTimeline: 'optional',
  chaos: 'needed',
  foodAd: 'needed',
  supply: 'optional',
  funcOpen: 'needed',
  stylePos: 'needed',
  drawCardRate: 'needed',
  drawCard: 'needed',
  cardCopywriting: 'needed',
  cardNum: 'needed',
  skill: 'needed',
  skillCopywriting: 'needed',
  skillNum: 'needed',
  bossLevel: 'optional',
  gameMode: 'needed',
  gameMode2: 'needed',
  boss: 'needed',
  titan: 'needed',
  store: 'optional',
  dailyTask: 'optional',
  clock: 'needed',
  dfGame: 'optional',
  sideGame: 'optional',
  pullerGame: 'optional',
  gunerGame: 'optional',
  dropGame: 'optional',
  organType: 'needed',
  waterGame: 'optional',
  waterOrgan: 'needed',
  bombardGame: 'optional',
};
