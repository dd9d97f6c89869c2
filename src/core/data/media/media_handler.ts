import { type Observable, ReplaySubject } from "rxjs";
import { reportError } from "@/packages/bloc/observer";
import { asJson } from "@/packages/record/field";
import {
  failureOf,
  RequestCancelledFailure,
  ValidationFailure,
} from "@/packages/zarnel_api/api_exception";
import { ApiFailure } from "@/packages/zarnel_api/api_failure";
import type { RemoteFileClient } from "@/packages/zarnel_api/remote_client";
import { writeTemporaryFile } from "@/platform/files";
import { appendPhoto } from "./append_photo";
import { Asset } from "./asset";
import { ImageUploadResultDTO } from "./image_upload_result_dto";
import { TokenImageDTO } from "./token_image_dto";

/** The listing to edit waits for each of its photos, and can do without. */
const longestDownload = 3_000;

export class MediaHandler {
  readonly #results = new ReplaySubject<ImageUploadResultDTO>(1);

  constructor(private readonly client: RemoteFileClient) {}

  /** Tells how uploads ended, beginning with the latest one. Their task ids tell the photos apart. */
  get results(): Observable<ImageUploadResultDTO> {
    return this.#results;
  }

  /** Never fails. The outcome is among the results, unless the upload was cancelled. */
  async upload(photo: TokenImageDTO): Promise<void> {
    const { taskId } = photo;
    try {
      this.#results.next(await this.send(photo));
    } catch (error) {
      if (error instanceof RequestCancelledFailure) return;
      const { message, statusCode } = failureOf(error);
      const isTooLarge = statusCode === 413;
      this.#results.next(
        new ImageUploadResultDTO({
          success: false,
          taskId,
          error: isTooLarge ? "photo_too_large" : message,
          isPhotoBad: isTooLarge || (error instanceof ValidationFailure && error.hasReason),
        }),
      );
    }
  }

  async download(url: string, token: string): Promise<TokenImageDTO> {
    const content = await this.client.download(url, longestDownload);
    const path = await writeTemporaryFile(`${encodeURIComponent(token)}.jpeg`, content);
    return TokenImageDTO.fromNetwork(new Asset({ path }), token, url);
  }

  private async send({ image, taskId, cancelToken }: TokenImageDTO): Promise<ImageUploadResultDTO> {
    const form = new FormData();
    try {
      await appendPhoto(form, "file", image, image.name);
    } catch (error) {
      reportError(error);
      const { message } = failureOf(error);
      return new ImageUploadResultDTO({ success: false, taskId, error: message, isPhotoBad: true });
    }
    const { signal } = cancelToken;
    const response = await this.client.post("/media", { body: form, signal });
    const result = response.read((body) =>
      ImageUploadResultDTO.fromJson({ ...asJson(body), task_id: taskId }),
    );
    if (result.success && result.file) return result;
    const { error = ApiFailure.somethingWentWrong.message } = result;
    return result.copyWith({ success: false, error, isPhotoBad: !result.success });
  }
}
