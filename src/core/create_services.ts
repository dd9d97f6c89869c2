import { handleApiHeaders } from "@/core/analytics/handle_api_headers";
import { createApi } from "@/core/data/api/api";
import { MediaHandler } from "@/core/data/media/media_handler";
import { MediaUploadClient } from "@/core/data/media/media_upload_client";
import { createRepository } from "@/core/data/repository/repository";
import type { UserRepository } from "@/core/data/user_repository";
import type { AppEnvironment } from "@/core/environment/app_environment";
import { defaultHeaders } from "@/core/environment/default_headers";
import type { Services } from "@/core/locator";
import { ExceptionHandler } from "@/core/logging/exception_handler";
import { Pusher } from "@/core/realtime/pusher";
import { settings } from "@/core/settings";
import { GooglePlacesRepo } from "@/packages/google_places/google_places_repo";
import { RemoteApiClient, RemoteFileClient } from "@/packages/zarnel_api/remote_client";
import type { ZLogger } from "@/packages/zlogger/zlogger";
import { hasInternetConnection } from "@/platform/connectivity";
import { fetchJson } from "@/platform/fetch_json";
import { fetch } from "@/platform/http";

/** The containers of this environment work with these. */
export function createServices(
  environment: AppEnvironment,
  logger: ZLogger,
  userRepository: UserRepository,
): Services {
  const headers = defaultHeaders(environment);
  const exceptionHandler = new ExceptionHandler(logger);
  const options = {
    baseUrl: environment.apiUrl,
    fetch,
    hasInternetConnection,
    headers,
    headersCallback: (answer: Headers) => handleApiHeaders(answer, logger),
    log: settings.logsRequests ? console.debug : undefined,
    accessToken: userRepository.accessToken,
    reportError: (error: unknown) => exceptionHandler.report(error),
  };
  const fileClient = new RemoteFileClient(options);
  const mediaHandler = new MediaHandler(fileClient);
  const client = new RemoteApiClient(options);
  const api = createApi({
    environment,
    client,
    fileClient,
    mediaHandler,
    mediaUploadClient: new MediaUploadClient(fileClient),
  });
  const repository = createRepository(api, userRepository);
  const { placesHost, placesId } = settings;
  const googlePlacesRepo = new GooglePlacesRepo(fetchJson, placesHost, placesId);
  return {
    headers,
    environment,
    logger,
    userRepository,
    api,
    repository,
    mediaHandler,
    pusher: new Pusher(environment, client),
    googlePlacesRepo,
  };
}
