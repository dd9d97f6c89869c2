import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** The addresses of one photo in four sizes, from small to large. */
export class Image extends record({ s: text(), m: text(), l: text(), xl: text() }) {
  /** Only one size of the photo is known. */
  static inOneSize(url: string): Image {
    return new Image({ s: url, m: url, l: url, xl: url });
  }
}
