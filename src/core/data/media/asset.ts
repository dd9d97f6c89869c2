import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { deleteFile, fileSize, isTemporary } from "@/platform/files";
import { compressImage } from "@/platform/image_compressor";

const largestSentAsIs = 600_000;
const attempts = 5;

export class Asset extends record({ path: text() }, { equality: "identity" }) {
  #compressedPath?: Promise<string>;

  get name(): string {
    return this.path.slice(this.path.lastIndexOf("/") + 1);
  }

  /** The path of what is uploaded: the picture itself, or a smaller JPEG of it, which is made once. */
  async compressedPath(): Promise<string> {
    try {
      this.#compressedPath ??= this.compress();
      return await this.#compressedPath;
    } catch (error) {
      this.#compressedPath = undefined; // Another try may find more memory.
      throw error;
    }
  }

  /** No copy of the picture stays on the device. */
  async deleteCompressed(): Promise<void> {
    const path = await this.#compressedPath;
    this.#compressedPath = undefined;
    if (path && path !== this.path) await deleteFile(path);
  }

  /** Nobody needs the picture any more. Only the copies go that the app has made, also of what was chosen. */
  async delete(): Promise<void> {
    await this.deleteCompressed().catch(() => {}); // there was none
    if (isTemporary(this.path)) await deleteFile(this.path);
  }

  async shouldCompress(): Promise<boolean> {
    if (/^https?:/.test(this.path)) return false; // The server has the picture already.
    return !/\.jpe?g$/.test(this.path) || (await fileSize(this.path)) > largestSentAsIs;
  }

  private async compress(): Promise<string> {
    if (!(await this.shouldCompress())) return this.path;
    for (let attempt = 1; ; attempt++) {
      try {
        return await compressImage(this.path);
      } catch (error) {
        if (attempt === attempts) throw error; // A busy phone lacks the memory only for a moment.
      }
    }
  }
}
