import { int, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** The video of a message is uploaded there, with these headers. */
export class VideoCreateResult extends record({
  authorizationSignature: text(),
  authorizationExpire: int(),
  videoId: text(),
  libraryId: int(),
  uploadUrl: text(),
}) {
  get headers(): Readonly<Record<string, string>> {
    return {
      authorizationSignature: this.authorizationSignature,
      authorizationExpire: String(this.authorizationExpire),
      videoId: this.videoId,
      libraryId: String(this.libraryId),
    };
  }
}
