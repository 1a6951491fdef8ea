/** Where the player's record is read from. Every mode but `SERVER` keeps a mirror of it on the device. */
export const SourceMode = {
  /** The mirror alone; nothing is uploaded. */
  LOCAL: -1,
  SERVER: 0,
  /** The server; the mirror when the download fails, and for later play that never reached the server. */
  SERVER_FIRST: 1,
  /** The mirror; the server only when the mirror is empty. */
  LOCAL_FIRST: 2,
  /** For each part of the record, whichever copy was played later. */
  NEWEST: 3,
} as const;
export type SourceMode = (typeof SourceMode)[keyof typeof SourceMode];

/** `qo.gameConfig`: the settings of a build and its deployment. */
export interface PageConfig {
  debug: boolean;
  /** The game's code name. `SqlUtil` derives its keys from this name. */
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
  /** Turns off the body encryption of the alternative backend. */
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
  /** Report a player without a uuid by the bare user id, without the `gid` prefix. */
  reportOld?: boolean;
  /** The host supplies the login record itself. */
  extra?: boolean;
}

/** Defaults for the settings that neither the game nor the page sets. */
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
