export interface ZLoggerClient {
  log(message: string, exception?: unknown): void;
  /** Without an id nobody is named. */
  configureUserContext(id: string | undefined): void;
}

/** Diagnostics go to the console of a development build, and to every client. */
export class ZLogger {
  constructor(private readonly clients: readonly ZLoggerClient[]) {}

  log(message: string, exception?: unknown): void {
    if (isDevelopment) {
      if (exception === undefined) console.info(message);
      else console.error(message, exception);
    }
    for (const client of this.clients) client.log(message, exception);
  }

  configureUserContext(id: string | undefined): void {
    for (const client of this.clients) client.configureUserContext(id);
  }
}

const isDevelopment = typeof __DEV__ !== "undefined" && __DEV__;
