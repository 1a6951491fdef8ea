// Not used by any screen yet: for a server that sends messages by itself.

import { Logger } from '../core/Logger';
import { parseJson } from '../text/parseJson';

/** Web sockets by URL, with one JSON message per frame. There is no reconnecting and no send queue. */
export class WSManager {
  static readonly instance = new WSManager();
  private readonly _ws = new Map<string, WebSocket>();

  /** Closes and replaces an earlier socket with the same URL. */
  connect(url: string, onOpen?: () => void, onMessage?: (record: unknown) => void): void {
    this._ws.get(url)?.close();
    const socket = new WebSocket(url);
    this._ws.set(url, socket);
    socket.onopen = () => {
      this.onOpen();
      onOpen?.();
    };
    socket.onmessage = ({ data }) => {
      const record = parseJson(String(data));
      if (record === undefined) return;
      this.onMessage(record);
      onMessage?.(record);
    };
    socket.onclose = () => this.onClose();
    socket.onerror = () => this.onError();
  }

  /** Does nothing unless the socket is open. */
  send(url: string, record: unknown): void {
    if (this.isConnect(url)) this._ws.get(url)?.send(JSON.stringify(record));
  }

  isConnect(url: string): boolean {
    const socket = this._ws.get(url);
    return socket !== undefined && socket.readyState === socket.OPEN;
  }

  close(url: string): void {
    if (this.isConnect(url)) this._ws.get(url)?.close();
  }

  protected onOpen(): void {
    Logger.debug('onOpen');
  }
  protected onMessage(record: unknown): void {
    Logger.debug('onMessage', record);
  }
  protected onClose(): void {
    Logger.debug('onClose');
  }
  protected onError(): void {
    Logger.debug('onError');
  }
}
