import { int, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** Where the video of a message is uploaded to, and with what right. */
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
