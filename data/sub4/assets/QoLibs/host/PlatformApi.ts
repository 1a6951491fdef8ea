import type { ScreenRect } from './AdApi';
import type { Callbacks, HostError } from './HostApi';

export interface UserInfo {
  avatarUrl?: string;
  nickName?: string;
  gender?: number;
}

/** A native control that the host draws over the canvas. */
export interface NativeControl {
  show(): void;
  hide(): void;
  destroy(): void;
}

export interface NativeUserInfoButton extends NativeControl {
  onTap(listener: (result: { userInfo?: UserInfo }) => void): void;
}

export interface ShareCard {
  title?: string;
  imageUrl?: string;
  query?: string;
  channel?: 'video';
  extra?: { videoPath: string | null };
}

export interface HostRecorder {
  onStart(listener: () => void): void;
  onStop(listener: (result: { videoPath: string }) => void): void;
  onError(listener: (error?: HostError) => void): void;
  start(options: { duration: number }): void;
  stop(): void;
}

export interface HostWorker {
  postMessage(message: object): void;
  onMessage(listener: (reply: { msgId: string; data: unknown }) => void): void;
  onProcessKilled?(listener: () => void): void;
  terminate(): void;
}

export type ExistenceCheck = Callbacks<{ status: { exist: boolean } }>;
interface FavoriteGuideOptions {
  type: 'bar' | 'tip' | 'customize';
  content?: string;
  position?: string;
}

/** The features of mini-game platforms. A plain web view supports almost none of them. */
export interface PlatformApi {
  shareAppMessage(card: ShareCard & Callbacks): void;
  showShareMenu(options: { menus: string[] }): void;
  onShareAppMessage(provider: () => ShareCard): void;

  getUpdateManager(): { onUpdateReady(listener: () => void): void; applyUpdate(): void } | null;
  showModal(options: { title: string; content: string } & Callbacks<{ confirm: boolean }>): void;
  gotoStore(): void;

  authorize(options: { scope: string } & Callbacks): void;
  getUserInfo(options: Callbacks<{ userInfo: UserInfo }>): void;
  createUserInfoButton(options: { type: 'text'; text: string; style: ScreenRect }): NativeUserInfoButton | null;
  openSetting(options?: { withSubscriptions?: boolean } & Callbacks): void;
  requestSubscribeMessage(options: { tmplIds: string[] } & Callbacks<Record<string, string>>): void;

  openCustomerServiceConversation(options: { type: number } & Callbacks): void;
  checkCommonUse(options: ExistenceCheck): void;
  addCommonUse(options: Callbacks): void;
  showFavoriteGuide(options: FavoriteGuideOptions & Callbacks<{ isFavorited: boolean }>): void;
  openAwemeUserProfile(): void;
  joinGroup(options: { groupid: number } & Callbacks): void;

  checkShortcut(options: ExistenceCheck): void;
  addShortcut(options: Callbacks): void;
  checkScene(options: { scene: string } & Callbacks<{ isExist: boolean }>): void;
  navigateToScene(options: { scene: string } & Callbacks): void;

  getGameRecorderManager(): HostRecorder | null;
  createWorker(script: string, options: { useExperimentalWorker: boolean }): HostWorker | null;
}
