/** Nothing came back from an address, or only a part of it. Each device has its own words for that. */
export class ConnectionLost extends Error {
  override name = "ConnectionLost";

  constructor(cause: unknown) {
    super(String(cause), { cause });
  }
}

export function lose(cause: unknown): never {
  throw cause instanceof ConnectionLost ? cause : new ConnectionLost(cause);
}

/** Whether an error came about because the connection was lost, however often it was wrapped since. */
export function isLostConnection(error: unknown): boolean {
  if (error instanceof ConnectionLost) return true;
  return error instanceof Error && error.cause !== undefined && isLostConnection(error.cause);
}
