/** A failure that a service of the phone reports, with the code that tells it apart. */
export class PlatformException extends Error {
  override name = "PlatformException";

  constructor(
    readonly code: string,
    message = code,
    options?: ErrorOptions,
  ) {
    super(message, options);
  }
}
