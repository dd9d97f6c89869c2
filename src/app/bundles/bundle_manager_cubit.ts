import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import {
  type AuthenticationState,
  AuthenticationUnauthenticated,
} from "@/app/session/authentication_state";
import { Bundle, type BundleListing } from "@/core/data/models/bundle";
import { Cubit } from "@/packages/bloc/cubit";
import { StoredState } from "@/packages/bloc/stored_state";
import { mapOf, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

export class BundleManagerState extends record({
  /** The bundles by their sellers' ids. */
  bundles: mapOf(of(() => Bundle)).or<Readonly<Record<string, Bundle>>>({}),
  /** The id of whoever they belong to. What a visitor has gathered is nobody's yet. */
  owner: text().opt(),
}) {
  static fromStorage(json: unknown): BundleManagerState {
    const stored = BundleManagerState.fromJson(json);
    const fresh = Object.entries(stored.bundles).filter(([, bundle]) => !bundle.hasExpired);
    return stored.copyWith({ bundles: Object.fromEntries(fresh) });
  }

  listingsOf(sellerId: string): readonly BundleListing[] {
    return this.bundles[sellerId]?.bundles ?? [];
  }

  /** A listing whose price or title has changed since is still the same. */
  isBundled({ id }: Pick<BundleListing, "id">, sellerId: string): boolean {
    return this.listingsOf(sellerId).some((listing) => listing.id === id);
  }

  getSellersBundleItemsCount(sellerId: string): number {
    return this.listingsOf(sellerId).length;
  }

  sellersBundleIsEmpty(sellerId: string): boolean {
    return this.getSellersBundleItemsCount(sellerId) === 0;
  }
}

const stored = new StoredState(
  "unfinished",
  "BundleManagerCubit",
  BundleManagerState.fromStorage,
  (state: BundleManagerState) => state.toJson(),
);

/**
 * The listings that a buyer gathers to make one offer for them: a bundle for each seller. They outlast a session
 * that merely ended, but neither "Log out" nor somebody else's signing in.
 */
export class BundleManagerCubit extends Cubit<BundleManagerState> {
  constructor(session: Pick<AuthenticationBloc, "state" | "stream">) {
    super(stored.restore() ?? new BundleManagerState({}));
    stored.follow(this);
    this.followSession(session.state);
    this.follow(session.stream, (state) => this.followSession(state));
  }

  /** The seller whose listings are shown has a bundle to gather them in. */
  setSellerId(sellerId: string): void {
    if (!this.state.bundles[sellerId]) this.put([], sellerId);
  }

  addtoBundle(listing: BundleListing, sellerId: string): void {
    this.put([...this.state.listingsOf(sellerId), listing], sellerId);
  }

  removeFromBundle({ id }: Pick<BundleListing, "id">, sellerId: string): void {
    const listings = this.state.listingsOf(sellerId);
    const removed = listings.find((listing) => listing.id === id);
    const others = listings.filter((listing) => listing !== removed);
    if (removed) this.put(others, sellerId);
  }

  /** Called once the seller has an offer for the bundle. */
  removeBundle(sellerId: string): void {
    const { [sellerId]: _, ...others } = this.state.bundles;
    this.change(others);
  }

  /** A bundle is as old as its last change. */
  private put(bundles: readonly BundleListing[], sellerId: string): void {
    const bundle = new Bundle({ creationDate: new Date(), bundles });
    this.change({ ...this.state.bundles, [sellerId]: bundle });
  }

  private change(bundles: BundleManagerState["bundles"]): void {
    this.emit(this.state.copyWith({ bundles }));
  }

  private followSession(session: AuthenticationState): void {
    const { owner } = this.state;
    const person = session.user?.id;
    if (session instanceof AuthenticationUnauthenticated && session.hasLeft) {
      this.emit(new BundleManagerState({}));
    } else if (person !== undefined && person !== owner) {
      const bundles = owner === undefined ? this.state.bundles : {};
      this.emit(new BundleManagerState({ bundles, owner: person }));
    }
  }
}
