import { asJson } from "@/packages/record/field";
import { bool, int, text } from "@/packages/record/kinds";
import { ownNames, readFields, record } from "@/packages/record/record";

const told = {
  screenWidth: int().opt(),
  screenHeight: int().opt(),
  colorDepth: int().opt(),
  userAgent: text().opt(),
  timeZoneOffset: int().key("timezone_offset").opt(),
  language: text().opt(),
  javaEnabled: bool().opt(),
  acceptHeader: text().opt(),
};

/** What a bank wants to know of the browser before it asks who is paying. */
export class BrowserConfig extends record(
  { ...told, javascriptEnabled: bool().or(true) },
  { equality: "identity" },
) {
  /** Reads the text in which a page tells about the browser that it is open in. */
  static override fromJson<T>(this: new (given: never) => T, message: unknown): T {
    return new this(readFields(ownNames(told), asJson(JSON.parse(String(message)))) as never);
  }
}
