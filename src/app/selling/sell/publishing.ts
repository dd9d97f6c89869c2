import type { ProductSubmitResponse } from "@/core/data/models/product_submit_response";
import type { SellProduct } from "@/core/data/models/sell_product";
import type { Repository } from "@/core/data/repository/repository";
import { same } from "@/packages/equality/same";
import { asResponseException, UnauthorizedFailure } from "@/packages/zarnel_api/api_exception";
import { isOutcomeUnknown, twinIn } from "./publish_errors";

/** Hears the new listing's id as soon as it is known, while the latest changes may still be on their way. */
type OnListed = (id: string) => void;

/** Sends a listing, however often that takes, and never makes a second one of it. */
export class Publishing {
  /** An earlier try sent this, and nobody knows what became of it. */
  private unanswered: SellProduct | undefined;

  constructor(private readonly repository: Pick<Repository, "submitAd" | "updateAd">) {}

  async send(product: SellProduct, onListed: OnListed): Promise<ProductSubmitResponse> {
    if (product.id) return this.repository.updateAd(product);
    try {
      return await this.publish(product, onListed);
    } catch (error) {
      if (isOutcomeUnknown(asResponseException(error))) this.unanswered ??= product;
      throw error;
    }
  }

  /**
   * The server recognises a listing only by what was sent, so a try without an answer is repeated as it
   * was. What was changed since then follows.
   */
  private async publish(product: SellProduct, onListed: OnListed): Promise<ProductSubmitResponse> {
    const { unanswered = product } = this;
    let id: string | undefined;
    try {
      const published = await this.repository.submitAd(unanswered);
      if (same(unanswered, product)) return published;
      id = published.id;
    } catch (cause) {
      const error = asResponseException(cause);
      const saysNothing = isOutcomeUnknown(error) || error instanceof UnauthorizedFailure;
      if (!this.unanswered || saysNothing) throw cause;
      id = twinIn(error);
    }
    this.unanswered = undefined;
    if (id === undefined) return this.repository.submitAd(product);
    onListed(id);
    return this.repository.updateAd(product.copyWith({ id }));
  }
}
