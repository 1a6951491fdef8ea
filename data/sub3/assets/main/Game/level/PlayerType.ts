export const PlayerType = { MEINV: 1, GUOWANG: 2, GONGZHU: 3, VELMIRA: 4, HUANGSHANG: 5 } as const;
export type PlayerType = (typeof PlayerType)[keyof typeof PlayerType];

/** The pusher: a gold block or one of the figures. */
export const TopPlayerType = { JINKUAI: 0, ...PlayerType } as const;
export type TopPlayerType = (typeof TopPlayerType)[keyof typeof TopPlayerType];

/** Each figure's name in node and picture names, and its cry for help when time runs out. */
export const CAST = {
  [PlayerType.MEINV]: { name: 'meinv', cry: 'helpWomen' },
  [PlayerType.GUOWANG]: { name: 'guowang', cry: 'helpMan' },
  [PlayerType.GONGZHU]: { name: 'gongzhu', cry: 'helpWomen' },
  [PlayerType.VELMIRA]: { name: 'velmira', cry: 'helpWomen' },
  [PlayerType.HUANGSHANG]: { name: 'huangshang', cry: 'helpMan' },
} as const;
