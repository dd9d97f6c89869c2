import { firstValueFrom } from "rxjs";
import { loadPicture } from "@/app/common/pictures/network_picture";
import {
  PaginatedListingsBloc,
  PaginatedListingsLoaded,
} from "@/app/listings/paginated_listings_bloc";
import type { AppEnvironment } from "@/core/environment/app_environment";
import { locate } from "@/core/locator";
import { provide } from "@/packages/bloc/provide";
import type { Provided } from "@/packages/bloc/scope";
import { HomeBloc } from "./home_bloc";

/** What home asks the marketplace for at once: its strip and the feed that is seen first. */
interface Asked {
  environment: AppEnvironment;
  home: HomeBloc;
  feed: PaginatedListingsBloc;
}

function ask(): Asked {
  const environment = locate("environment");
  const feed = new PaginatedListingsBloc(undefined, { url: environment.personalFeedUrl });
  return { environment, home: new HomeBloc(), feed };
}

let asked: Asked | undefined;

/** What else home shows waits for it, so that nothing holds up the first listings. It ends even if a picture never comes. */
export let firstPictures: Promise<unknown> | undefined;

/** Home's answers and first pictures are on their way while the app still prepares to draw them. */
export function askForHome(): void {
  asked = ask();
  firstPictures = firstValueFrom(asked.feed.stream, { defaultValue: undefined }).then((state) => {
    const listings = state instanceof PaginatedListingsLoaded ? state.listings : [];
    const pictures = listings.slice(0, seenFirst).map(({ image }) => loadPicture(image));
    const patience = new Promise((resolve) => setTimeout(resolve, patienceMs));
    return Promise.race([Promise.all(pictures), patience]);
  });
}

/** On a line that broke off, a picture may hang for minutes. */
const patienceMs = 5000;

/** As many listings as a screen shows below the strip. */
const seenFirst = 4;

export function homeContainers(): readonly Provided[] {
  const { home, feed } = asked?.environment === locate("environment") ? asked : ask();
  asked = undefined;
  const atOnce = { atOnce: true };
  return [
    provide(HomeBloc, () => home, atOnce),
    provide(PaginatedListingsBloc, () => feed, atOnce),
  ];
}
