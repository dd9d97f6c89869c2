import { type ManageAdsBloc, RefreshAllAds } from "@/app/selling/own_listings/manage_ads_bloc";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Product } from "@/core/data/models/product";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { ProductBloc } from "../product_bloc";
import { UpdateProduct } from "../product_event";
import { readAfterChange } from "./read_after_change";

export abstract class ProductStatusManagementState extends Value {}
export class ProductStatusManagementInitial extends ProductStatusManagementState {}
export class ProductStatusManagementLoadInProgress extends ProductStatusManagementState {}
export class ProductStatusManagementUpdateSuccess extends ProductStatusManagementState {}
export class ProductStatusManagementFailure extends ProductStatusManagementState {
  constructor(readonly error: ApiResponseException) {
    super();
  }
}

export class ProductStatusManagementCubit extends RequestCubit<ProductStatusManagementState> {
  readonly toggleProductStatus = this.sends(
    (product: Product, isEnabled: boolean) => this.change(product, isEnabled),
    {
      during: () => new ProductStatusManagementLoadInProgress(),
      done: (product) => {
        this.page.add(new UpdateProduct(product));
        this.manageAds.add(new RefreshAllAds());
        return new ProductStatusManagementUpdateSuccess();
      },
      failed: (error) => new ProductStatusManagementFailure(error),
    },
  );

  constructor(
    private readonly manageAds: Pick<ManageAdsBloc, "add">,
    private readonly page: Pick<ProductBloc, "add">,
    private readonly repository: Pick<Repository, "hideAd" | "unhideAd" | "getProduct"> = locate(
      "repository",
    ),
  ) {
    super(new ProductStatusManagementInitial());
  }

  private async change(product: Product, isEnabled: boolean): Promise<Product> {
    if (isEnabled) await this.repository.unhideAd(product.id);
    else await this.repository.hideAd(product.id);
    const status = isEnabled ? "published" : "hidden";
    return readAfterChange(this.repository, product, status, (error) => this.reportError(error));
  }
}
