export class FormatException extends Error {
  override readonly name = "FormatException";
}
