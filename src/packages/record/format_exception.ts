/** An answer or a stored text that doesn't fit its record. */
export class FormatException extends Error {
  override readonly name = "FormatException";
}
