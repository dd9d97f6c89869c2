import { bool, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** A picture that the server keeps: its token, and its addresses from small to extra large. */
export class FileTokenDTO extends record({
  token: text(),
  s: text(),
  m: text(),
  l: text(),
  xl: text(),
}) {}

export class ImageUploadResultDTO extends record({
  success: bool(),
  warnStockImage: bool().or(false),
  file: of(() => FileTokenDTO).opt(),
  taskId: text(),
  error: text().opt(),
  /** The photo itself is to blame: it would fail again. */
  isPhotoBad: bool().or(false),
}) {}
