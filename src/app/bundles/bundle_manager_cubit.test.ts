import { afterEach, beforeEach, expect, it, vi } from "vitest";
import {
  AuthenticationAuthenticated,
  AuthenticationLoading,
  type AuthenticationState,
  AuthenticationUnauthenticated,
  AuthenticationUninitialized,
} from "@/app/session/authentication_state";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { BundleListing } from "@/core/data/models/bundle";
import { PriceDetails } from "@/core/data/models/price_details";
import { Cubit } from "@/packages/bloc/cubit";
import { keepStatesIn } from "@/packages/bloc/stored_state";
import { BundleManagerCubit } from "./bundle_manager_cubit";

class Session extends Cubit<AuthenticationState> {
  readonly tell = (state: AuthenticationState) => this.emit(state);
}

const signedIn = (id: string) => new AuthenticationAuthenticated({ id } as AuthenticatedUser);
const listing = (id: string, amount = 5) => {
  const priceDetails = PriceDetails.empty.copyWith({ amount });
  return new BundleListing({ id, title: `Listing ${id}`, image: "", priceDetails });
};
const box = new Map<string, string>();
let session: Session;

const start = () => new BundleManagerCubit(session);
const gathered = (bundles = start()) => bundles.state.listingsOf("seller").map(({ id }) => id);

beforeEach(() => {
  vi.useFakeTimers({ now: new Date("2026-05-04T08:00:00") });
  box.clear();
  keepStatesIn({
    read: (key) => box.get(key),
    write: (key, value) => void box.set(key, value),
    delete: (key) => void box.delete(key),
  });
  session = new Session(new AuthenticationUninitialized());
});
afterEach(() => vi.useRealTimers());

it("gathers a seller's listings in order, whatever becomes of their prices", () => {
  const bundles = start();
  for (const id of ["1", "2", "3"]) bundles.addtoBundle(listing(id), "seller");
  expect(bundles.state.isBundled(listing("2", 4), "seller")).toBe(true);
  expect(bundles.state.isBundled(listing("2"), "another seller")).toBe(false);
  bundles.removeFromBundle(listing("2", 4), "seller");
  expect(gathered(bundles)).toEqual(["1", "3"]);
  expect(gathered()).toEqual(["1", "3"]);
});

it("forgets what was offered on, also after a restart", () => {
  const bundles = start();
  bundles.addtoBundle(listing("1"), "seller");
  bundles.removeBundle("seller");
  expect(gathered()).toEqual([]);
});

it.each([
  ["12:59:59", ["1"]],
  ["13:00:00", []],
])("after %s without a change it holds %j", (time, held) => {
  const bundles = start();
  bundles.addtoBundle(listing("1"), "seller");
  bundles.setSellerId("seller"); // no change
  const [hours = 0, minutes = 0, seconds = 0] = time.split(":").map(Number);
  vi.advanceTimersByTime(((hours * 60 + minutes) * 60 + seconds) * 1000);
  expect(gathered()).toEqual(held);
});

it.each([
  ["the same person signs in after the session has ended", false, "maria", ["1"]],
  ["somebody else signs in after the session has ended", false, "nikos", []],
  ["they log out", true, undefined, []],
])("stays with a visitor who signs in; then %s", (_, hasLeft, next, held) => {
  const bundles = start();
  session.tell(new AuthenticationUnauthenticated());
  bundles.addtoBundle(listing("1"), "seller");
  session.tell(new AuthenticationLoading());
  session.tell(signedIn("maria"));
  expect(gathered(bundles)).toEqual(["1"]);
  session.tell(new AuthenticationLoading());
  session.tell(new AuthenticationUnauthenticated(hasLeft));
  const afterRestart = start();
  if (next) session.tell(signedIn(next));
  expect(gathered(bundles)).toEqual(held);
  expect(gathered(afterRestart)).toEqual(held);
});
