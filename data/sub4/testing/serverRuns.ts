import { director, game } from '#engine';
import { withDefaults } from '../assets/main/game.config';
import type { SourceMode } from '../assets/QoLibs/config/PageConfig';
import { deviceStore, MemoryStore } from '../assets/QoLibs/host/browser/deviceStore';
import { qo } from '../assets/QoLibs/host/qo';
import { QoHttp } from '../assets/QoLibs/net/QoHttp';
import type { Values } from '../assets/QoLibs/save/dottedKeys';
import { TimerManager } from '../assets/QoLibs/time/TimerManager';
import { TimeUtil } from '../assets/QoLibs/time/TimeUtil';
import { scriptedServer, success, type Sent } from './scriptedServer';
import { settle } from './settle';

/** A game server with one account, for runs of the game on one device. */
export const server = {
  archive: {} as Values,
  /** The data of the answers to other routes; `login` repeats the code as the player's id, unless set here. */
  answers: {} as Record<string, unknown>,
  /** Refuses everything but logins. */
  isDown: false,
  /** The requests since the last start. */
  sent: [] as Sent[],
  uploads: () => server.sent.filter(({ url }) => url.endsWith('batchUpdate')).map(({ body }) => body.data as Values),
};

/** Starts over with an empty device and an account of some progress, saved at 100. */
export function resetServer(): void {
  deviceStore.use(new MemoryStore());
  const sent = scriptedServer(({ url, body, method }) => {
    const route = url.split('/').at(-1)!;
    if (route === 'login') return success(server.answers.login ?? { user_id: body.code });
    if (server.isDown) throw {};
    if (method === 'GET') return structuredClone(server.answers[route]);
    if (route === 'batchUpdate') Object.assign(server.archive, body.data);
    return success(structuredClone(route === 'download' ? server.archive : server.answers[route]));
  });
  Object.assign(server, {
    archive: { game_coin: 1, game_level: 4, game__saveTime: 100 },
    answers: {},
    isDown: false,
    sent,
  });
}

/** Restarts the game on the same device. Unsent saves of the previous run are lost. */
export async function startRun(
  reqNetType: SourceMode,
  { user = 'ann', isNew = false, allowLocal = false, time = 200 } = {},
): Promise<{ http: QoHttp; saved: Values }> {
  await settle();
  game.offAll();
  TimerManager.instance.unscheduleAll();
  game.clock = () => 0;
  TimeUtil.updateServerTime(time);
  qo.gameConfig = withDefaults({ reqNetType });
  const http = new QoHttp();
  await http.login({ code: user });
  const record = await http.getUserData(allowLocal, isNew);
  await settle();
  server.sent.length = 0;
  return { http, saved: record.game };
}

export async function pass(seconds: number): Promise<void> {
  for (let i = 0; i < seconds; i++) director.step(1);
  await settle();
}
