import { director, type Emitter } from '#engine';
import { MINI_MODES } from '../../data/sub4/assets/QoC/miniModes';
import type { GameRecord } from '../../data/sub4/assets/QoC/record/GameRecord';
import { ServerManager } from '../../data/sub4/assets/QoC/ServerManager';
import { userData, UserEvent } from '../../data/sub4/assets/QoC/UserData';
import { EventManager } from '../../data/sub4/assets/QoLibs/core/EventManager';
import { LayerManager } from '../../data/sub4/assets/QoLibs/ui/LayerManager';
import { PopupManager } from '../../data/sub4/assets/QoLibs/ui/PopupManager';
import { isAtHome, shown } from '../../data/sub4/testing/screen';
import { readAccount } from '../../data/sub4/v2/accountFile';
import { differences, listenersOf } from './checks';
import type { Subject } from './Subject';

const record = () => ServerManager.instance.snapshot();

const popup = () => PopupManager.instance.getCurrentPopup();

/** The top popup, else the home's tab, else the top layer, else the scene. */
function screen(): string {
  const tab = isAtHome() ? shown('中间区域')?.children.find((page) => page.active) : null;
  return (popup() ?? tab ?? LayerManager.instance.getCurrentLayer() ?? director.scene!).name;
}

function impossibleTotals(): string[] {
  const now = record();
  // Diamonds have no limit here: those of the daily tasks do not count towards `diamondSum`.
  const limits = [
    ['coin', now.coinSum],
    ['silver', now.silverSum],
    ['era', 6],
    ['passLevel', 6],
  ] as const;
  return limits
    .filter(([key, most]) => now[key] > most)
    .map(([key]) => `${key} is above its limit`)
    .concat(keysNotTakenOver());
}

/** The keys that `userData` may hold with another value than the record. */
const MAY_DIFFER = new Set<string>([
  // The entry to a small mode may choose another level than the saved one, and keeps it until a level is won.
  ...Object.values(MINI_MODES).map(({ row }) => row.levelField),
  // The result of a battle that ended just before midnight may be taken over after it. No screen reads this count.
  'dayBattleCount',
  // `userData` reads it only at a start. From then on it keeps its own list of the guides that are due.
  'funcGuide',
]);

/** The keys that an operation has changed without its caller telling the screens. The home may lag while it is locked. */
function keysNotTakenOver(): string[] {
  if (!isAtHome() || shown('MainLayer/blockInput')) return [];
  const [saved, mirror] = [record(), userData['_mirror']];
  return (differences(saved, (key) => mirror[key as keyof GameRecord]) as (keyof GameRecord)[])
    .filter((key) => !MAY_DIFFER.has(key))
    .map(
      (key) =>
        `${key} has changed, but userData.takeOver was not told\n` +
        `  saved: ${JSON.stringify(saved[key])}\n  in userData: ${JSON.stringify(mirror[key])}`,
    );
}

/** The popups whose buttons show only in some hosts. */
const HOST_POPUPS = ['popup/CustomSliderPopup', 'popup/AdvertisePopup'] as const;

/** A new order of the cars, and a guide that a refused purchase has finished, may wait for the next upload. */
const MAY_WAIT = new Set(['heroList', 'weakGuide']);

function unsaved(): string[] {
  const archive = readAccount()?.archive ?? {};
  return differences(record(), (key) => archive[`game_${key}`]).filter((key) => !MAY_WAIT.has(key));
}

export const war: Subject = {
  listeners: () => listenersOf(EventManager.instance as Emitter),
  screen,
  isAtHome: () => isAtHome() && !popup(),
  record,
  impossibleTotals,
  unsaved,
  specialMove(_device, random) {
    if (isAtHome() && !popup() && random() < 0.03) {
      const path = HOST_POPUPS[Math.floor(random() * HOST_POPUPS.length)];
      PopupManager.instance.show({ bundleName: 'kv_main', path });
      return true;
    }
    // What a card of the mode list does. Taps alone seldom scroll to the last cards.
    if (screen() !== 'MoreGamePopup' || shown('BlockInputNode')) return false;
    const modes = Object.values(MINI_MODES);
    EventManager.instance.emit(UserEvent.START_MINI_GAME, { id: modes[Math.floor(random() * modes.length)].row.id });
    return true;
  },
};
