export interface Position {
  latitude: number;
  longitude: number;
}

export class PositionException extends Error {
  override name = "PositionException";

  constructor(readonly reason: "service_off" | "denied" | "timeout") {
    super(`No position: ${reason}`);
  }
}
