import type { VideoCreateResult } from "@/core/data/models/video_create_result";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Cubit } from "@/packages/bloc/cubit";
import { Value } from "@/packages/equality/value";
import {
  type ApiResponseException,
  asResponseException,
} from "@/packages/zarnel_api/api_exception";
import { deleteFile } from "@/platform/files";
import { cancelVideoCompression, compressVideo } from "@/platform/video_compressor";

type Stage = "initiating" | "compressing" | "uploading" | "submitting" | "submitted";

export class VideoUploadingState extends Value {
  /** What is being done, or what failed. */
  readonly stage: Stage = "initiating";
  /** The progress in percent. */
  readonly progress: number = 0;
  readonly error?: ApiResponseException;

  /** The marketplace takes no video here; trying again is no use. */
  get hasSpamExceptionError(): boolean {
    return this.stage !== "uploading" && this.error?.failure.statusCode === 403;
  }
}

/** The film on the phone belongs to this container, and is deleted with it. */
export class VideoUploadingCubit extends Cubit<VideoUploadingState> {
  private isAtWork = false;
  private videoCreateResult?: VideoCreateResult;
  private compressedPath?: string;
  private isVideoUploaded = false;

  constructor(
    private readonly conversationId: string,
    private readonly recordedPath: string,
    private readonly repository: Pick<
      Repository,
      "createVideoUpload" | "uploadVideo" | "pauseVideo" | "submitVideo"
    > = locate("repository"),
  ) {
    super(new VideoUploadingState());
    void this.send();
  }

  /** Goes on with whatever isn't done yet. */
  async send(): Promise<void> {
    if (this.isAtWork) return;
    this.isAtWork = true;
    try {
      const slot = await this.initiatingVideoUploadingConfiguration();
      await this.uploadVideo(slot, await this.compressVideo());
      await this.submitVideo(slot);
    } catch (error) {
      if (!this.isClosed) this.reportError(error);
      this.emit(this.state.copyWith({ error: asResponseException(error) }));
    } finally {
      this.isAtWork = false;
    }
  }

  override close(): void {
    super.close();
    cancelVideoCompression();
    void this.repository.pauseVideo();
    for (const path of [this.recordedPath, this.compressedPath]) if (path) void deleteFile(path);
  }

  private async initiatingVideoUploadingConfiguration(): Promise<VideoCreateResult> {
    this.begin("initiating");
    this.videoCreateResult ??= await this.repository.createVideoUpload(this.conversationId);
    return this.videoCreateResult;
  }

  /** A film that can't be made smaller is sent as it is. */
  private async compressVideo(): Promise<string> {
    if (this.compressedPath) return this.compressedPath;
    this.begin("compressing");
    try {
      this.compressedPath = await compressVideo(this.recordedPath);
    } catch (error) {
      this.reportError(error);
      cancelVideoCompression();
    }
    return this.compressedPath ?? this.recordedPath;
  }

  private async uploadVideo(slot: VideoCreateResult, path: string): Promise<void> {
    if (this.isVideoUploaded || this.isClosed) return;
    this.begin("uploading");
    try {
      this.isVideoUploaded = await this.repository.uploadVideo(slot, path, (progress) =>
        this.emit(this.state.copyWith({ progress })),
      );
    } catch (error) {
      const { statusCode = 0 } = asResponseException(error).failure;
      // The host has refused this place; another one may do.
      if (statusCode >= 400 && statusCode < 500) this.videoCreateResult = undefined;
      throw error;
    }
  }

  private async submitVideo({ videoId }: VideoCreateResult): Promise<void> {
    if (!this.isVideoUploaded || this.isClosed) return;
    this.begin("submitting");
    await this.repository.submitVideo(this.conversationId, videoId);
    this.begin("submitted");
  }

  private begin(stage: Stage): void {
    this.emit(this.state.copyWith({ stage, error: undefined }));
  }
}
