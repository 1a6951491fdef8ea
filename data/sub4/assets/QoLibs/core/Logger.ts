export enum LoggerLevel {
  OFF,
  ERROR,
  WARN,
  INFO,
  DEBUG,
  ALL,
}

type Print = (...items: unknown[]) => void;
type Channel = 'log' | 'debug' | 'info' | 'warn' | 'error';

/**
 * Console output by level. Each getter returns a bound console function, so that log lines show the caller's location.
 */
export class Logger {
  static readonly TAG = '[Qo]';
  static readonly empty: Print = () => {};
  private static _level = LoggerLevel.OFF;

  static setLoggerLevel(level: LoggerLevel): void {
    this._level = level;
  }

  static get log(): Print {
    return Logger._printer('log', LoggerLevel.ALL);
  }
  static get debug(): Print {
    return Logger._printer('debug', LoggerLevel.DEBUG);
  }
  static get info(): Print {
    return Logger._printer('info', LoggerLevel.INFO);
  }
  static get warn(): Print {
    return Logger._printer('warn', LoggerLevel.WARN);
  }
  static get error(): Print {
    return Logger._printer('error', LoggerLevel.ERROR);
  }

  // Not used by any screen yet: for code that prefers short names.
  static get v(): Print {
    return Logger.info;
  }
  static get i(): Print {
    return Logger.info;
  }
  static get d(): Print {
    return Logger.debug;
  }
  static get w(): Print {
    return Logger.warn;
  }
  static get e(): Print {
    return Logger.error;
  }

  private static _printer(channel: Channel, from: LoggerLevel): Print {
    return this._level >= from ? console[channel].bind(console, this.TAG) : this.empty;
  }
}
