import type { Api } from "@/core/data/api/api";
import type { MediaHandler } from "@/core/data/media/media_handler";
import type { Repository } from "@/core/data/repository/repository";
import type { UserRepository } from "@/core/data/user_repository";
import type { AppEnvironment } from "@/core/environment/app_environment";
import type { Pusher } from "@/core/realtime/pusher";
import type { GooglePlacesRepo } from "@/packages/google_places/google_places_repo";
import type { ZLogger } from "@/packages/zlogger/zlogger";

/** The containers of one environment work with these. */
export interface Services {
  readonly headers: Readonly<Record<string, string>>;
  readonly environment: AppEnvironment;
  readonly logger: ZLogger;
  readonly userRepository: UserRepository;
  readonly api: Api;
  readonly repository: Repository;
  readonly mediaHandler: MediaHandler;
  readonly pusher: Pusher;
  readonly googlePlacesRepo: GooglePlacesRepo;
}

let services: Partial<Services> = {};

/** A change of country or language replaces all services at once. */
export function replaceServices(next: Services): void {
  services = next;
}

export function locate<Name extends keyof Services>(name: Name): Services[Name] {
  const service = services[name];
  if (!service)
    throw new Error(`The service "${name}" is asked for before the environment is set up`);
  return service as Services[Name];
}
