import type { Label, Node } from '#engine';
import type { HostRecorder } from '../host/PlatformApi';
import { qo } from '../host/qo';
import { TimeUtil } from '../time/TimeUtil';
import { ComponentBase } from '../ui/ComponentBase';
import { Toast } from '../ui/Toast';

export enum RecordState {
  READY,
  RECORDING,
  /** A video is ready to share. */
  RECORDED,
}

const CAPTIONS = ['录屏', '停止', '录屏完成'];
const LONGEST_SECONDS = 300;
const SHORTEST_MILLISECONDS = 5000;

const tell = (text: string) => Toast.makeText(null, text, Toast.LENGTH_LONG).show();

/** Records the screen with the host's recorder and shares the video. The state changes on the host's callbacks. */
export class GameRecorder extends ComponentBase {
  /** Start recording as soon as the component starts. */
  auto = false;
  notFlag: Node | null = null;
  ingFlag: Node | null = null;
  endFlag: Node | null = null;
  statusLabel: Label | null = null;

  private _gameRecorderManager: HostRecorder | null = null;
  private _recordStatus = RecordState.READY;
  private _recordTime = 0;
  private _videoPath: string | null = null;
  private _share = false;
  private _clickStop = false;

  set recordStatus(state: RecordState) {
    this._recordStatus = state;
    this.setStatus();
  }

  override start(): void {
    super.start();
    const recorder = (this._gameRecorderManager = qo.getGameRecorderManager());
    if (!recorder) {
      this.node.active = false;
      return;
    }
    this.recordStatus = RecordState.READY;
    // The host's recorder outlives this component and cannot remove listeners, hence the `isValid` checks.
    recorder.onStart(() => this.isValid && (this.recordStatus = RecordState.RECORDING));
    recorder.onStop(({ videoPath }) => this.isValid && this._onStop(videoPath));
    recorder.onError((error) => this.isValid && this._onError(error?.errMsg || '录屏错误'));
    if (this.auto) this.startRecord();
  }

  override onDestroy(): void {
    this._share = false;
    this.stopRecord();
    super.onDestroy();
  }

  startRecord(): void {
    if (!this._gameRecorderManager) return;
    this._share = this._clickStop = false;
    this.stopRecord();
    this._videoPath = null;
    this._recordTime = TimeUtil.getTime();
    try {
      this._gameRecorderManager.start({ duration: LONGEST_SECONDS });
    } catch {
      // A failed recording must not stop the battle.
    }
  }

  stopRecord(): void {
    if (this._recordStatus === RecordState.RECORDING) this._gameRecorderManager?.stop();
  }

  /** Not used by any screen yet: for a record button with the three flags above. */
  onBtnRecord(): void {
    if (this._recordStatus === RecordState.READY) {
      this.startRecord();
    } else if (this._recordStatus === RecordState.RECORDED) {
      this.recordStatus = RecordState.READY;
      this.showRecord();
    } else if (this._checkLength()) {
      this._share = this._clickStop = true;
      this.stopRecord();
    }
  }

  /** Shares the video, stopping the recording first if needed. Without a recorder, shares the game. */
  showRecord(): void {
    if (!this._gameRecorderManager) return qo.shareAppMessage({});
    if (this._videoPath !== null) return this.showShare();
    if (!this._checkLength()) return;
    this._share = true;
    this._gameRecorderManager.stop();
  }

  showShare(): void {
    qo.shareAppMessage({ channel: 'video', extra: { videoPath: this._videoPath } });
  }

  setStatus(): void {
    const state = this._recordStatus;
    if (this.statusLabel) this.statusLabel.text = CAPTIONS[state];
    if (this.notFlag) this.notFlag.active = state === RecordState.READY;
    if (this.ingFlag) this.ingFlag.active = state === RecordState.RECORDING;
    if (this.endFlag) this.endFlag.active = state === RecordState.RECORDED;
  }

  private _checkLength(): boolean {
    const isLongEnough = TimeUtil.getTime() - this._recordTime >= SHORTEST_MILLISECONDS;
    if (!isLongEnough) tell('录屏时间过短');
    return isLongEnough;
  }

  private _onStop(videoPath: string): void {
    this._videoPath = videoPath;
    this.recordStatus = this.auto || this._clickStop ? RecordState.READY : RecordState.RECORDED;
    if (this._share) this.showShare();
  }

  private _onError(message: string): void {
    this.recordStatus = RecordState.READY;
    tell(message);
  }
}
