import { afterEach, beforeEach, expect, it, vi } from "vitest";
import {
  EmptyGlobalMessage,
  GlobalMessagesBloc,
  UnsupportedVersionFeatureDialog,
  ZarnelBlocObserverGlobalFailureMessage,
} from "@/app/common/global_messages_bloc";
import { CardListingFavoriteBloc, Favorite } from "@/app/listings/card_listing_favorite_bloc";
import { AuthenticationUnauthenticated } from "@/app/session/authentication_state";
import { replaceServices, type Services } from "@/core/locator";
import { Cubit } from "@/packages/bloc/cubit";
import { observeBlocs } from "@/packages/bloc/observer";
import { GooglePlacesRepo } from "@/packages/google_places/google_places_repo";
import {
  ApiResponseException,
  UnsupportedApplicationVersionFailure,
  UserBlockedException,
} from "@/packages/zarnel_api/api_exception";
import { ZLogger } from "@/packages/zlogger/zlogger";
import { phone } from "@/platform/developer_choices";
import { fetchJson } from "@/platform/fetch_json";
import { ZarnelBlocObserver } from "./zarnel_bloc_observer";

class Page extends Cubit<number> {}

const report = vi.fn();
const onUserBlocked = vi.fn();
let messages: GlobalMessagesBloc;
let observer: ZarnelBlocObserver;

beforeEach(() => {
  vi.resetAllMocks();
  const logger = new ZLogger([
    { log: (_, error) => error && report(error), configureUserContext() {} },
  ]);
  messages = new GlobalMessagesBloc();
  observer = new ZarnelBlocObserver(logger, messages, onUserBlocked, () => {});
});
afterEach(() => observeBlocs({}));

const request = (handleErrorsGlobally?: boolean) => ({
  request: { handleErrorsGlobally } as never,
});
const somethingWentWrong = new ZarnelBlocObserverGlobalFailureMessage("something_went_wrong");
const nothing = new EmptyGlobalMessage();

it.each([
  ["a refusal that the page tells itself", new ApiResponseException(request()), nothing],
  ["one that everybody is told", new ApiResponseException(request(true)), somethingWentWrong],
  [
    "an app that is too old",
    new UnsupportedApplicationVersionFailure(request()),
    new UnsupportedVersionFeatureDialog(),
  ],
])("%s isn't reported", (_, error, message) => {
  observer.onError(new Page(0), error);
  expect(messages.state).toStrictEqual(message);
  expect(report).not.toHaveBeenCalled();
});

it("a blocked person is told so in place of the app", () => {
  const blocked = new UserBlockedException(request(true));
  observer.onError(new Page(0), blocked);
  expect(onUserBlocked).toHaveBeenCalledWith(blocked);
  expect(messages.state).toStrictEqual(nothing);
});

it.each([
  ["nobody expected", true, somethingWentWrong],
  ["its container has met", false, nothing],
])("an error that %s is reported", (_, isUnexpected, message) => {
  const error = new TypeError("broken");
  observer.onError(new Page(0), error, isUnexpected);
  expect(report).toHaveBeenCalledWith(error);
  expect(messages.state).toStrictEqual(message);
});

it("a lost connection isn't reported, whoever had asked and however it was told", async () => {
  vi.stubGlobal("fetch", () => Promise.reject(new TypeError("Failed to fetch")));
  const places = new GooglePlacesRepo(fetchJson, "https://places.example", "key");
  const error = await places.getPlaceDetails("el", "place").catch((thrown) => thrown);
  vi.unstubAllGlobals();
  observer.onError(new Page(0), error, true);
  expect(report).not.toHaveBeenCalled();
  expect(messages.state).toStrictEqual(
    new ZarnelBlocObserverGlobalFailureMessage("no_network_error"),
  );
});

it("what is measured after signing out is nobody's", () => {
  phone.requests.length = 0;
  observer.onChange(new Page(0), undefined, new AuthenticationUnauthenticated());
  expect(phone.requests).toEqual([
    { facility: "analytics_user", details: [null] },
    { facility: "app_events_user", details: [null, ""] },
  ]);
});

it("a page that was left has nothing more to say", () => {
  const page = new Page(0);
  page.close();
  observer.onError(page, new UserBlockedException(request(true)));
  observer.onError(page, new ApiResponseException(request(true)));
  expect(onUserBlocked).not.toHaveBeenCalled();
  expect(messages.state).toStrictEqual(nothing);
});

it("a heart that is refused is told, but not on the next country's site", async () => {
  observeBlocs(observer);
  const refuse = () => Promise.reject(new ApiResponseException(request(true)));
  const site = () => ({ repository: { favoriteAd: refuse } }) as unknown as Services;
  const tap = () => new CardListingFavoriteBloc("1").add(new Favorite());
  const settle = () => new Promise((resolve) => setTimeout(resolve));

  replaceServices(site());
  tap();
  replaceServices(site());
  await settle();
  expect(messages.state).toStrictEqual(nothing);
  tap();
  await settle();
  expect(messages.state).toStrictEqual(somethingWentWrong);
});
