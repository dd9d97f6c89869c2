import { beforeEach, expect, it, vi } from "vitest";
import { Category } from "@/core/data/models/category";
import { Product } from "@/core/data/models/product";
import { StatusDetails } from "@/core/data/models/status_details";
import { Cubit } from "@/packages/bloc/cubit";
import { InternetConnectionFailure } from "@/packages/zarnel_api/api_exception";
import type { ProductEvent } from "../product_event";
import { ProductLoaded, type ProductState } from "../product_state";
import {
  AcceptAdminActionState,
  ActiveAdState,
  EditProductRequiredState,
  FrozenState,
  HiddenState,
  noticeFor,
  PendingProductState,
  RenewProductState,
} from "./inactive_ad_notices";
import { AcceptAdminAction, AdUnhidden, UpdateInactiveAdBloc } from "./update_inactive_ad_bloc";

const now = Date.parse("2026-03-01T12:00:00Z");
const inHours = (hours: number) => new Date(now + hours * 3600_000);
const vase = new Product({
  id: "1",
  title: "Vase",
  description: "Blue",
  images: [],
  metadata: [],
  isFavorite: false,
  allowTranslation: false,
  category: new Category({ id: "7", name: "Vases", path: "Home / Vases" }),
});
const vaseWith = (status: { status: string; reason?: string }, expiresAt?: Date) =>
  vase.copyWith({
    expiresAt,
    eligibleForExtension: expiresAt !== undefined,
    statusDetails: StatusDetails.fromJson(status),
  });

it.each([
  [vaseWith({ status: "published" }), new ActiveAdState()],
  [vaseWith({ status: "pending" }), new PendingProductState()],
  [vaseWith({ status: "hidden" }), new HiddenState()],
  [vaseWith({ status: "frozen" }), new FrozenState()],
  [vaseWith({ status: "unheard of" }), undefined],
  [vaseWith({ status: "published" }, inHours(92)), new RenewProductState(3)],
  [vaseWith({ status: "published" }, inHours(20)), new RenewProductState(0)],
  [vaseWith({ status: "expired" }, inHours(-30)), new RenewProductState()],
  [
    vaseWith({ status: "paused", reason: "incorrect_category" }),
    new AcceptAdminActionState("Home / Vases"),
  ],
  [vaseWith({ status: "paused", reason: "other" }), new EditProductRequiredState("other", "", "")],
])("a listing has the notice of its status (%#)", (product, notice) => {
  expect(noticeFor(product, now)).toEqual(notice);
});

class Page extends Cubit<ProductState> {
  readonly add = vi.fn((event: ProductEvent) => {
    if ("product" in event) this.emit(new ProductLoaded(event.product as Product, true));
  });
}

const offline = new InternetConnectionFailure({ request: {} as never });
const manageAds = { add: vi.fn() };
const session = { add: vi.fn() };
const server = { unhideAd: vi.fn(), acceptAdminAction: vi.fn(), getProduct: vi.fn() };
const settle = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => void vi.resetAllMocks());

it.each([
  ["hidden", {}, new AdUnhidden(), server.unhideAd],
  ["paused", { reason: "incorrect_category" }, new AcceptAdminAction(), server.acceptAdminAction],
])("a %s listing can be published again after a failure", async (status, ruling, event, write) => {
  const page = new Page(new ProductLoaded(vaseWith({ status, ...ruling }), true));
  const bloc = new UpdateInactiveAdBloc(page, manageAds, session, server);
  const notice = bloc.state;
  write.mockRejectedValueOnce(offline);
  bloc.add(event);
  expect(bloc.state).toMatchObject({ isLoading: true });
  await settle();
  expect(bloc.state).toEqual(notice);
  expect(manageAds.add).not.toHaveBeenCalled();

  // The listing is published by then, whether it can be read anew or not.
  server.getProduct.mockRejectedValueOnce(offline);
  bloc.add(event);
  await settle();
  expect(bloc.state).toEqual(new ActiveAdState());
  expect(page.state.isPublished).toBe(true);
  expect(manageAds.add).toHaveBeenCalledOnce();
});
