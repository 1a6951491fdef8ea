// Random histories of one account on two devices: pages are killed or left open, the network and the server fail, and
// the game saves things by itself. What was played last must survive all of it.
import { afterEach, expect, it, vi } from 'vitest';
import { director, Emitter, game } from '#engine';
import { seededRandom } from '#engine/math/seededRandom';
import { scriptedServer, success } from '../../../testing/scriptedServer';
import { settle } from '../../../testing/settle';
import { withDefaults } from '../../main/game.config';
import { SourceMode } from '../config/PageConfig';
import { EventManager } from '../core/EventManager';
import { deviceStore, MemoryStore } from '../host/browser/deviceStore';
import { qo } from '../host/qo';
import { QoHttp } from '../net/QoHttp';
import { TimerManager } from '../time/TimerManager';
import { SECOND_TIMESTAMPS, TimeUtil } from '../time/TimeUtil';
import { TipUtil } from '../ui/TipUtil';
import { underPrefix, type Values } from './dottedKeys';

const HISTORIES = 100;
const STEPS = 25;
const CLOCK_ERRORS = [0, -1e10, 1e10, 1e7];
const { LOCAL, SERVER_FIRST, LOCAL_FIRST, NEWEST } = SourceMode;

const timers = [0, 1].map((): TimerManager => Reflect.construct(TimerManager, []));
const buses = [0, 1].map(() => new Emitter());

/** The time, the network and the account, which both devices share. */
class World {
  now = Date.UTC(2030, 0, 1);
  network: 'up' | 'logins only' | 'down' = 'up';
  /** An unanswered upload has been stored all the same. */
  uploads: 'stored' | 'refused' | 'unanswered' = 'stored';
  archive: Values = {};
  /** The record after each play. Its key `last` is the play's number, and `before` that of the play it went on from. */
  readonly plays: Values[] = [];
  private _logins = 0;

  constructor(
    readonly mode: SourceMode,
    readonly random: () => number,
    readonly hasRightClocks: boolean,
  ) {
    scriptedServer(({ url, body, header }) => {
      const route = url.split('/').at(-1);
      if (this.network === 'down') throw {};
      if (route === 'login')
        return success({ user_id: 7, token: String(++this._logins), is_new: +(this._logins === 1) });
      // Each login ends the one before.
      if (header?.authorization !== String(this._logins)) return { code: 4006 };
      if (this.network === 'logins only' || (route === 'batchUpdate' && this.uploads === 'refused')) throw {};
      if (route === 'download') return success(structuredClone(this.archive));
      Object.assign(this.archive, body.data);
      if (this.uploads === 'unanswered') throw {};
      return success(1);
    });
  }

  readonly pick = <T>(...choices: T[]): T => choices[Math.floor(this.random() * choices.length)];

  /** Of two copies one wins whole: the record is what some play has left. Returns that play's number. */
  lastPlayIn(record: Values): number {
    const last = Number(record.last);
    expect(record).toMatchObject(this.plays[last]);
    return last;
  }
}

class Device {
  /** The newest play that this device knows of. */
  last = -1;
  private _http!: QoHttp;
  private _mode: SourceMode = LOCAL;
  private readonly _store = new MemoryStore();
  private _clockError: number;

  constructor(
    private readonly _world: World,
    private readonly _index: number,
  ) {
    this._clockError = _index * 3 * SECOND_TIMESTAMPS;
    timers[_index].unscheduleAll();
  }

  /** The other device's page stands still meanwhile. */
  pickUp(): void {
    vi.spyOn(TimerManager, 'instance', 'get').mockReturnValue(timers[this._index]);
    vi.spyOn(EventManager, 'instance', 'get').mockReturnValue(buses[this._index]);
    for (const each of timers) each[each === timers[this._index] ? 'resumeAll' : 'pauseAll']();
    deviceStore.use(this._store);
    qo.gameConfig = withDefaults({ reqNetType: this._mode });
    if (!this._world.hasRightClocks) this._clockError = this._world.pick(this._clockError, ...CLOCK_ERRORS);
    TimeUtil.updateServerTime(this._world.now + this._clockError);
  }

  /** Kills the page and opens the game anew. */
  async open(): Promise<void> {
    timers[this._index].unscheduleAll();
    this._mode = this._world.mode;
    this.pickUp();
    this._http = new QoHttp();
    const { is_new } = await this._http.login({ code: 'ann' }).catch(() => {
      this._mode = qo.gameConfig.reqNetType = LOCAL;
      return { is_new: 0 };
    });
    const record = (await this._http.getUserData(true, is_new === 1)).game;
    await settle();
    if (this._world.plays.length > 0) this.last = this._world.lastPlayIn(record);
  }

  play(): void {
    const { plays, pick } = this._world;
    const last = plays.length;
    const changes = { last, before: this.last, [pick('coin', 'level', 'cards')]: last };
    plays.push({ ...plays[this.last], ...changes });
    this.last = last;
    this._http.setUserData(changes, pick(true, false)).catch(() => {});
  }

  idle(): void {
    this._http.setUserData({ todayTime: this._world.now }, true, null, false).catch(() => {});
    void this._http.setBaseGameData(this._world.pick({ today_num: { online: 1 } }, { bgm_volume: 0 }));
  }

  upload(): void {
    void this._http.flushSaves();
  }
}

/** Both devices have met the account when the random part begins. */
async function live(world: World, devices: Device[]): Promise<void> {
  const [first, second] = devices;
  world.network = world.pick('up', 'down');
  await first.open();
  first.play();
  world.network = 'up';
  await first.open();
  first.upload();
  await second.open();

  const reload = vi.spyOn(qo, 'restartGame').mockImplementation(() => {});
  const acts: ((device: Device) => unknown)[] = [
    (device) => device.open(),
    (device) => device.play(),
    (device) => device.idle(),
    (device) => device.upload(),
    () => director.step(61),
    () => (world.network = world.pick('up', 'up', 'logins only', 'down')),
    () => (world.uploads = world.pick('stored', 'stored', 'refused', 'unanswered')),
  ];
  let device = first;
  for (let step = 0; step < STEPS; step++) {
    world.now += world.pick(10, 100, 90_000) * SECOND_TIMESTAMPS;
    if (world.random() < 0.3) device = world.pick(first, second);
    device.pickUp();
    reload.mockClear();
    await world.pick(...acts)(device);
    await settle();
    if (reload.mock.calls.length > 0) await device.open();
  }
  Object.assign(world, { network: 'up', uploads: 'stored' });
}

afterEach(() => {
  vi.restoreAllMocks();
  game.offAll();
});

it.each([
  { mode: SERVER_FIRST, clocks: 'right' },
  { mode: NEWEST, clocks: 'right' },
  { mode: LOCAL_FIRST, clocks: 'right' },
  { mode: SERVER_FIRST, clocks: 'wrong' },
  { mode: NEWEST, clocks: 'wrong' },
])(
  'no play is lost to a copy in which nobody has played, in mode $mode on $clocks clocks',
  async ({ mode, clocks }) => {
    for (let seed = 1; seed <= HISTORIES; seed++) {
      vi.restoreAllMocks();
      vi.spyOn(TipUtil, 'showTipPopup').mockImplementation((_, confirm) => confirm?.());
      game.offAll();
      game.clock = () => 0;
      const world = new World(mode, seededRandom(seed), clocks === 'right');
      const devices = [new Device(world, 0), new Device(world, 1)];
      await live(world, devices);
      const { plays } = world;
      const own = devices.map(({ last }) => last);
      for (const device of [...devices, ...devices]) {
        world.now += 1000 * SECOND_TIMESTAMPS;
        await device.open();
        device.idle();
        device.upload();
        await settle();
      }
      const onServer = world.lastPlayIn(underPrefix('game_', world.archive));
      const kept = devices.map(({ last }) => last);
      // The mirror comes first in mode 2, so each device goes on with its own play there.
      if (mode === LOCAL_FIRST) expect([seed, own]).toEqual([seed, kept]);
      else expect([seed, ...kept]).toEqual([seed, onServer, onServer]);
      expect(own).toContain(onServer);
      if (mode !== LOCAL_FIRST && clocks === 'right') expect([seed, onServer]).toEqual([seed, plays.length - 1]);
      // Clocks decide between devices that were both played, but never for a copy that the other has gone on from.
      if (mode !== LOCAL_FIRST) expect([seed, plays.some(({ before }) => before === onServer)]).toEqual([seed, false]);
    }
  },
);
