import { sumCardBonuses, type CardBonuses } from '../../../../data/sub4/assets/kv_battle/core/loadout';
import { isSlotOpen, skillsAreOpen } from '../../../../data/sub4/assets/kv_main/collection/skills/skillLocks';
import { DailyTaskMng } from '../../../../data/sub4/assets/kv_res/dailyTask/DailyTaskMng';
import { DailyTaskType, FuncOpenType, GameConfig } from '../../../../data/sub4/assets/QoC/GameConfig';
import {
  claimFreeGift,
  isDailyVideo,
  isFreeGift,
  payVideoOffer,
  videosLeft,
} from '../../../../data/sub4/assets/QoC/gifts/diamondOffers';
import { claimSignDay, openSignCycle } from '../../../../data/sub4/assets/QoC/gifts/signIn';
import {
  isTaken,
  promiseGift,
  TIME_SHOP_WAYS,
  timeShopIsOpen,
  todaysGifts,
} from '../../../../data/sub4/assets/QoC/gifts/timeShop';
import {
  DailyTaskState,
  type GameRecord,
  LevelBoxState,
  SignDayState,
} from '../../../../data/sub4/assets/QoC/record/GameRecord';
import { meetsUnlockRule } from '../../../../data/sub4/assets/QoC/record/unlockRules';
import { ServerManager } from '../../../../data/sub4/assets/QoC/ServerManager';
import { userData } from '../../../../data/sub4/assets/QoC/UserData';
import { onDay, setClock } from '../../../../data/sub4/testing/gameClock';
import { upgradeAndEquip, withSkills } from '../collector';
import { BATTLES_A_DAY, type Player, PLAYERS } from '../players';

/** The hours of a regular's three daily visits. */
export const VISITS = [8, 13, 20];
const BATTLES_A_VISIT = BATTLES_A_DAY / VISITS.length;

/** A snapshot taken before a day's last battle. */
export interface Evening {
  day: number;
  record: GameRecord;
  bonuses: CardBonuses;
}

const server = ServerManager.instance;
const isOpen = (key: FuncOpenType) => meetsUnlockRule(key, server.snapshot());

/**
 * The plain player who also claims gifts, does tasks, draws, upgrades and casts skills. Watches a video only when a
 * task asks for it, and plays no dungeon or small mode.
 */
export class Regular implements Player {
  readonly evenings: Evening[] = [];
  readonly heedsAdvice = true;
  readonly wish = PLAYERS.plain.wish;
  private battles = 0;

  fight = () => withSkills(PLAYERS.plain.fight());

  async beforeBattle(): Promise<void> {
    const day = 1 + Math.floor(this.battles / BATTLES_A_DAY);
    const visit = (this.battles++ % BATTLES_A_DAY) / BATTLES_A_VISIT;
    await doTasks();
    if (Number.isInteger(visit)) setClock(onDay(day, VISITS[visit]));
    await takeGifts();
    await doTasks();
    await draw();
    // `userData` was rebuilt, so the manager must pick up the current task again.
    DailyTaskMng.instance.initTask();
    this.evenings[day - 1] = { day, record: server.snapshot(), bonuses: sumCardBonuses() };
  }
}

async function takeGifts(): Promise<void> {
  for (const [level, states] of Object.entries(server.snapshot().levelBoxStates)) {
    const { rewardNum } = GameConfig.getBattleInfo(Number(level), userData.timeline)!;
    for (const [box, state] of states.entries()) {
      if (state === LevelBoxState.CLAIMABLE) await server.getLevelBoxReward(Number(level), box, rewardNum[box + 1]);
    }
  }
  if (isOpen(FuncOpenType.SIGN)) await claimSignDay(openSignCycle(), SignDayState.VIDEO);
  if (!isOpen(FuncOpenType.STORE)) return;
  await claimFreeGift(GameConfig.store.find(isFreeGift)!);
  const shared = TIME_SHOP_WAYS.indexOf('share');
  if (timeShopIsOpen() && !isTaken(todaysGifts()[shared])) promiseGift(shared)();
}

/** Claims what is finished, and watches the store's best video for as long as a task asks for videos. */
async function doTasks(): Promise<void> {
  const tasks = DailyTaskMng.instance;
  const offer = GameConfig.store.find(isDailyVideo)!;
  for (let task = tasks.curTask; task; task = tasks.curTask) {
    if (task.state === DailyTaskState.FINISHED) await tasks.onDailyTaskReceive(task.id);
    else if (GameConfig.dailyTask[task.id].conditionType !== DailyTaskType.VIDEO || videosLeft(offer) === 0) return;
    else {
      await payVideoOffer(offer);
      tasks.onDailyTask(DailyTaskType.VIDEO);
    }
  }
}

/** Saves diamonds for draws of ten; silver is too scarce for that. */
async function draw(): Promise<void> {
  const { drawCardTenDiamond, drawSkillSilver } = GameConfig.basic;
  if (isOpen(FuncOpenType.DRAW_CARD)) {
    if (server.snapshot().drawCardSum === 0) await server.drawCardOne(true);
    while (server.snapshot().diamond >= drawCardTenDiamond) await server.drawCardTen();
  }
  while (skillsAreOpen() && server.snapshot().silver >= drawSkillSilver) await server.drawSkillOne();
  await upgradeAndEquip(userData.useSkills.filter((_, slot) => isSlotOpen(slot)).length);
}
