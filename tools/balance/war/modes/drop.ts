import { dropPlayer, GATE_CHOICES, startDrop } from '../../../../data/sub4/assets/modes/drop/testing/dropPlayer';
import { FALLS } from '../../../../data/sub4/assets/QoC/tables/modes/drop';
import { userData, UserEvent } from '../../../../data/sub4/assets/QoC/UserData';
import { EventManager } from '../../../../data/sub4/assets/QoLibs/core/EventManager';
import { medianOf, type ModeStudy, rangeOf, winsOf } from '../modeStudy';

interface DropGame {
  won: boolean;
  /** The soldiers that reached the portal; 0 if none did. */
  landed: number;
  reachedAllGates: boolean;
  /** Seconds from the portal to the end of the fight, the landing included. */
  fightSeconds: number;
}

const PLAYERS = Object.keys(GATE_CHOICES);

export default {
  title: 'Drop',
  levels: FALLS.length,
  players: PLAYERS,
  async play(level, name, options) {
    const visit = await startDrop(level, options);
    const player = dropPlayer(visit, GATE_CHOICES[name as keyof typeof GATE_CHOICES]);
    const portal = { count: 0, at: NaN };
    const notePortal = () => Object.assign(portal, { count: userData.dropGameRoleNum, at: visit.seconds });
    EventManager.instance.on(UserEvent.DROP_GAME_STOP_FALL, notePortal, visit.layer);
    const { isWin } = await visit.finish(player, 120);
    const fightSeconds = visit.seconds - portal.at || 0;
    return { won: isWin, landed: portal.count, reachedAllGates: portal.count === player.planned, fightSeconds };
  },
  columns: {
    level: ({ level }) => `${level} ${FALLS[level - 1].name}`,
    enemies: ({ level }) => FALLS[level - 1].enemyNum,
    'best wins': ({ of }) => winsOf(of('best')),
    'best lands': ({ of }) => medianOf(of('best').map((game) => game.landed)),
    'all stars wins': ({ of }) => winsOf(of('stars')),
    'all stars lands': ({ of }) => medianOf(of('stars').map((game) => game.landed)),
    'blind wins': ({ of }) => winsOf(of('blind')),
    'every gate reached': ({ of }) => winsOf(PLAYERS.flatMap(of).map((game) => ({ won: game.reachedAllGates }))),
    'landing and fight, s': ({ of }) => rangeOf(PLAYERS.flatMap(of).flatMap((game) => game.fightSeconds || [])),
  },
} satisfies ModeStudy<DropGame>;
