import type { AppEnvironment } from "@/core/environment/app_environment";
import type { RemoteApiClient, RemoteFileClient } from "@/packages/zarnel_api/remote_client";
import type { MediaHandler } from "../media/media_handler";
import type { MediaUploadClient } from "../media/media_upload_client";

/** What the endpoints of one environment are called with. */
export interface ApiParts {
  readonly environment: AppEnvironment;
  /** Takes everything that is JSON. */
  readonly client: RemoteApiClient;
  /** Takes forms with files. */
  readonly fileClient: RemoteFileClient;
  readonly mediaHandler: MediaHandler;
  readonly mediaUploadClient: MediaUploadClient;
}

/** How long to wait for an answer behind which a bank or a courier has to answer too. */
export const outsideTimeout = 12_000;
