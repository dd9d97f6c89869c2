import { type ManageAdsBloc, RefreshAllAds } from "@/app/selling/own_listings/manage_ads_bloc";
import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshIndicators } from "@/app/session/authentication_event";
import { RequestBloc } from "@/core/containers/request_bloc";
import type { Product } from "@/core/data/models/product";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { Emit } from "@/packages/bloc/bloc";
import { droppable } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import type { ProductBloc } from "../product_bloc";
import { UpdateProduct } from "../product_event";
import { ProductLoaded, type ProductState } from "../product_state";
import {
  AcceptAdminActionState,
  ActiveAdState,
  HiddenState,
  noticeFor,
  type UpdateInactiveAdState,
} from "./inactive_ad_notices";
import { readAfterChange } from "./read_after_change";

export abstract class UpdateInactiveAdEvent extends Value {}
export class UpdateInactiveStatus extends UpdateInactiveAdEvent {
  constructor(readonly product: Product) {
    super();
  }
}
/** Others may see the listing again. */
export class AdUnhidden extends UpdateInactiveAdEvent {}
/** The owner agrees with the category that the moderators chose. */
export class AcceptAdminAction extends UpdateInactiveAdEvent {}

type Listings = Pick<Repository, "unhideAd" | "acceptAdminAction" | "getProduct">;

/** The container knows why a listing isn't plainly on sale, and what its owner does about it. */
export class UpdateInactiveAdBloc extends RequestBloc<
  UpdateInactiveAdEvent,
  UpdateInactiveAdState
> {
  constructor(
    private readonly page: Pick<ProductBloc, "state" | "stream" | "add">,
    private readonly manageAds: Pick<ManageAdsBloc, "add">,
    authentication: Pick<AuthenticationBloc, "add">,
    private readonly repository: Listings = locate("repository"),
  ) {
    super(new ActiveAdState());
    this.on(UpdateInactiveStatus, ({ product }, emit) => emit(noticeFor(product) ?? this.state));
    this.on(
      AdUnhidden,
      (_, emit) =>
        this.publish(
          emit,
          (id) => repository.unhideAd(id),
          (progress) => new HiddenState(progress),
        ),
      droppable,
    );
    this.on(
      AcceptAdminAction,
      async (_, emit) => {
        const path = this.state instanceof AcceptAdminActionState ? this.state.categoryPath : "";
        const accept = (id: string) => repository.acceptAdminAction(id);
        await this.publish(emit, accept, (progress) => new AcceptAdminActionState(path, progress));
        // There may be one listing less that waits for its owner.
        authentication.add(new RefreshIndicators());
      },
      droppable,
    );

    const follow = (state: ProductState) => {
      if (state instanceof ProductLoaded) this.add(new UpdateInactiveStatus(state.product));
    };
    follow(page.state);
    this.follow(page.stream, follow);
  }

  private async publish(
    emit: Emit<UpdateInactiveAdState>,
    write: (id: string) => Promise<void>,
    stateWith: (progress: { isLoading?: boolean; isDone?: boolean }) => UpdateInactiveAdState,
  ): Promise<void> {
    const { product } = this.page.state;
    if (!product) return;
    let published: Product | undefined;
    const request = async () => {
      await write(product.id);
      published = await readAfterChange(this.repository, product, "published", (error) =>
        this.reportError(error),
      );
    };
    await this.asks(emit, request, {
      during: () => stateWith({ isLoading: true }),
      done: () => stateWith({ isDone: true }),
      failed: () => stateWith({}),
    });
    if (!published) return;
    this.page.add(new UpdateProduct(published));
    this.manageAds.add(new RefreshAllAds());
  }
}
