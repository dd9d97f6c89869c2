import { bool, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { createUuid, randomInteger } from "@/platform/ids";
import { Asset } from "./asset";

const newTaskId = () => `${createUuid()}-${randomInteger(100_000)}`;

/** One photo of an upload: on its way while it has neither a token nor an error. */
export class TokenImageDTO extends record(
  {
    image: of(() => Asset),
    taskId: text().key("taskId"),
    token: text().opt(),
    /** The server shows the photo at this address. */
    url: text().opt(),
    error: text().opt(),
    /** Set with an error that another try won't cure. */
    isBad: bool().or(false),
    warning: text().opt(),
  },
  { equality: "identity" },
) {
  /** Copies share it: cancelling any of them ends the upload. */
  readonly cancelToken = new AbortController();

  static fromCamera(image: Asset): TokenImageDTO {
    return new TokenImageDTO({ image, taskId: newTaskId() });
  }

  static fromAlbum(image: Asset): TokenImageDTO {
    return new TokenImageDTO({ image, taskId: newTaskId() });
  }

  static fromNetwork(image: Asset, token: string, url: string): TokenImageDTO {
    return new TokenImageDTO({ image, taskId: newTaskId(), token, url });
  }

  get isUploading(): boolean {
    return this.token === undefined && this.error === undefined;
  }

  get hasWarning(): boolean {
    return Boolean(this.warning);
  }

  cancelUpload(): void {
    if (this.isUploading) this.cancelToken.abort();
  }
}
