import { qo } from '../QoLibs/host/qo';

const KEY = 'paid_entries';

const read = () => (qo.getStorageSync(KEY) || '').split(',');
const write = (battles: string[]) => qo.setStorage({ key: KEY, data: battles.join() });

/** Battles whose entry video was watched, but which have not begun yet: the next entry is free, also after a restart. */
export const paidEntries = {
  has: (battle: string): boolean => read().includes(battle),
  add: (battle: string): void => write([...new Set([...read(), battle])]),
  delete(battle: string): void {
    if (this.has(battle)) write(read().filter((other) => other !== battle));
  },
};
