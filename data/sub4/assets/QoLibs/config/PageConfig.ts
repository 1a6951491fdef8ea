/** Where the player's record is read from. Every mode but `SERVER` keeps a mirror of it on the device. */
export const SourceMode = {
  /** The mirror alone; nothing is uploaded. */
  LOCAL: -1,
  SERVER: 0,
  /** The server; the mirror only when the download fails. */
  SERVER_FIRST: 1,
  /** The mirror; the server only when the mirror is empty. */
  LOCAL_FIRST: 2,
  /** Of each part the copy that was saved later. */
  NEWEST: 3,
} as const;
export type SourceMode = (typeof SourceMode)[keyof typeof SourceMode];

/** `qo.gameConfig`: the settings of a build and its deployment. */
export interface PageConfig {
  debug: boolean;
  /** The game's code name; the local store's keys hang on it. */
  name: string;
  /** The game's id at the server: a platform code, "_" and a name. */
  gid: string;
  /** The client's version. */
  v: string;
  vDebug: string;
  /** The archive's format: "v2" flat, "v3" nested. */
  server: string;
  /** The alternative backend's address; empty selects the default backend. */
  httpUrl: string;
  httpUrlDebug: string;
  /** The alternative backend sends its bodies in the clear. */
  notEncrypt: boolean;
  companyName: string;
  reqNetType: SourceMode;
  /** The game's folder on the content server. */
  remoteUrl: string;
  /** The platform code, set at start-up. */
  pf?: string;
  publicKey?: string;
  publicKeyDebug?: string;
  hotUpdateUrl?: string;
  /** Analytics know a player without a uuid by the user id alone. */
  reportOld?: boolean;
  /** The host supplies the login record itself. */
  extra?: boolean;
}

/** What holds where neither the game nor the page sets anything. */
export const BLANK_PAGE_CONFIG: PageConfig = {
  debug: false,
  name: '',
  gid: '',
  v: '',
  vDebug: '',
  server: 'v2',
  httpUrl: '',
  httpUrlDebug: '',
  notEncrypt: false,
  companyName: '',
  reqNetType: SourceMode.SERVER,
  remoteUrl: '',
};
