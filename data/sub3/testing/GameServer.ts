// A fake game server on the loopback address, with one account.
import { once } from 'node:events';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { json } from 'node:stream/consumers';
import { onTestFinished } from 'vitest';

type Fields = Record<string, unknown>;

export class GameServer {
  /** The base URL, with a trailing slash. */
  url = '';
  /** The account's stored keys. */
  readonly stored: Fields = {};
  readonly requests: { route: string; body: Fields; token?: string }[] = [];
  /** By route: the `data` of its answer, in place of the usual one. */
  readonly answers: Fields = {};
  /** By route: an error code, a dropped connection, or an answer without a body. */
  readonly faults: Record<string, number | 'dead' | 'empty' | undefined> = {};
  readonly account = {
    user_id: 7,
    openid: 'open-7',
    token: 'secret-token',
    version: '1.2.0',
    add_time: Date.now() / 1000,
  };
  /** The server time in seconds; left out of the answers while undefined. */
  timestamp?: number;

  /** Starts a server that closes when the running test ends. */
  static async start(): Promise<GameServer> {
    const game = new GameServer();
    const server = createServer((request, response) => void game.serve(request, response));
    await once(server.listen(0, '127.0.0.1'), 'listening');
    onTestFinished(() => server.close().closeAllConnections());
    game.url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
    return game;
  }

  bodiesOf(route: string): Fields[] {
    return this.requests.filter((request) => request.route === route).map((request) => request.body);
  }

  private async serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const route = request.url!.slice('/v2/'.length);
    const body = (await json(request)) as Fields;
    const token = request.headers.authorization;
    this.requests.push({ route, body, token });
    const fault = this.faults[route] ?? (route === 'game/login' || token === this.account.token ? null : 4006);
    if (fault === 'dead') return void response.destroy();
    if (fault === 'empty') return void response.end();
    if (!fault && route === 'game/batchUpdate') Object.assign(this.stored, body.data);
    const data = { 'game/login': this.account, 'game/download': this.stored, ...this.answers }[route];
    const answer = fault ? { code: fault, msg: 'refused' } : { code: 1, data };
    response.end(JSON.stringify({ ...answer, timestamp: this.timestamp }));
  }
}
