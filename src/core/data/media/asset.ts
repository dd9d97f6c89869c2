import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { fileSize } from "@/platform/files";
import { compressImage } from "@/platform/image_compressor";

const largestSentAsIs = 600_000;

/** A picture on the device. */
export class Asset extends record({ path: text() }, { equality: "identity" }) {
  get name(): string {
    return this.path.slice(this.path.lastIndexOf("/") + 1);
  }

  /** The path of what is uploaded: the picture itself, or a smaller JPEG of it. */
  async compressedPath(): Promise<string> {
    return (await this.shouldCompress()) ? compressImage(this.path) : this.path;
  }

  async shouldCompress(): Promise<boolean> {
    return !/\.jpe?g$/.test(this.path) || (await fileSize(this.path)) > largestSentAsIs;
  }
}
