import { createServer, type IncomingMessage, request, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';

interface Answer {
  json?: unknown;
  body?: string;
  status?: number;
}

interface Rule {
  pattern: RegExp;
  handler: (route: Route) => unknown;
  timesLeft: number;
}

/** What a page hears of its requests. */
export interface NetworkListener {
  requested(url: string): void;
  failed(url: string, reason: string): void;
}

/** A request that a test decides about; one that it leaves alone hangs. */
export class Route {
  constructor(
    private readonly url: string,
    private readonly body: string | null,
    private readonly settle: (answer: Answer | 'abort' | 'continue') => void,
  ) {}

  request() {
    return { url: () => this.url, postData: () => this.body };
  }

  abort = async (): Promise<void> => this.settle('abort');
  continue = async (): Promise<void> => this.settle('continue');
  fulfill = async (answer: Answer): Promise<void> => this.settle(answer);
}

/** The HTTP proxy between a view and the tests' server. */
export class Network {
  private rules: Rule[] = [];

  private constructor(
    private readonly server: Server,
    private readonly listener: NetworkListener,
  ) {
    server.on('request', (asked: IncomingMessage, answer: ServerResponse) => void this.pass(asked, answer));
  }

  static async open(listener: NetworkListener): Promise<Network> {
    // An idle connection that ends just when it is used again would look like a dead network.
    const server = createServer({ keepAliveTimeout: 0 });
    const network = new Network(server, listener);
    await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
    return network;
  }

  get address(): string {
    return `http://127.0.0.1:${(this.server.address() as AddressInfo).port}`;
  }

  route(pattern: RegExp, handler: Rule['handler'], times = Infinity): void {
    this.rules.unshift({ pattern, handler, timesLeft: times });
  }

  unroute(): void {
    this.rules = [];
  }

  close(): void {
    this.server.close();
    this.server.closeAllConnections();
  }

  private async pass(asked: IncomingMessage, answer: ServerResponse): Promise<void> {
    const url = asked.url!;
    if (!url.startsWith('http:')) return void asked.socket.destroy();
    const body = asked.method === 'POST' ? await text(asked) : null;
    this.listener.requested(url);
    const decision = await this.decide(url, body);
    if (decision === 'abort') {
      // A closed connection alone would be tried again.
      asked.socket.end('aborted');
      this.listener.failed(url, 'aborted');
    } else if (decision === 'continue') {
      this.forward(asked, body, answer);
    } else {
      const { json, status = 200, body: content = JSON.stringify(json) } = decision;
      answer.writeHead(status).end(content);
      if (status >= 400) this.listener.failed(url, `status ${status}`);
    }
  }

  private decide(url: string, body: string | null): Promise<Answer | 'abort' | 'continue'> {
    const rule = this.rules.find(({ pattern, timesLeft }) => timesLeft > 0 && pattern.test(url));
    if (!rule) return Promise.resolve('continue');
    rule.timesLeft--;
    return new Promise((settle) => void rule.handler(new Route(url, body, settle)));
  }

  private forward(asked: IncomingMessage, body: string | null, answer: ServerResponse): void {
    const { method } = asked;
    const headers = { ...asked.headers, connection: 'close' };
    const onward = request(asked.url!, { method, headers, agent: false }, (reply) => {
      const { statusCode = 0 } = reply;
      answer.writeHead(statusCode, reply.headers);
      reply.pipe(answer);
      if (statusCode >= 400) this.listener.failed(asked.url!, `status ${statusCode}`);
    });
    onward.on('error', (error) => {
      asked.socket.destroy();
      this.listener.failed(asked.url!, error.message);
    });
    onward.end(body);
  }
}
