import type { ProductSubmitResponse } from "@/core/data/models/product_submit_response";
import type { SellProduct } from "@/core/data/models/sell_product";
import type { Repository } from "@/core/data/repository/repository";
import { same } from "@/packages/equality/same";
import { asResponseException, UnauthorizedFailure } from "@/packages/zarnel_api/api_exception";
import { isOutcomeUnknown, twinIn } from "./publish_errors";

/** It outlasts the form and the app's end, as the draft does. */
interface Progress {
  /** A try that was sent, as long as nobody knows what became of it. */
  openTry(): SellProduct | undefined;
  keepOpenTry(product: SellProduct | undefined): void;
  /** The listing is there, while the latest changes may still be on their way. */
  keepId(id: string): void;
}

/** Sends a listing, however often that takes, and never makes a second one of it. */
export class Publishing {
  constructor(
    private readonly repository: Pick<Repository, "submitAd" | "updateAd">,
    private readonly progress: Progress,
  ) {}

  /**
   * The server recognises a listing only by what was sent, so a try without an answer is repeated as it
   * was. What was changed since then follows.
   */
  async send(product: SellProduct): Promise<ProductSubmitResponse> {
    if (product.id) return this.repository.updateAd(product);
    const openTry = this.progress.openTry();
    if (!openTry) return this.publish(product);
    let id: string | undefined;
    try {
      const published = await this.publish(openTry);
      if (same(openTry.toMap(), product.toMap())) return published;
      id = published.id;
    } catch (cause) {
      if (this.progress.openTry()) throw cause;
      id = twinIn(asResponseException(cause));
    }
    if (id === undefined) return this.publish(product);
    this.progress.keepId(id);
    return this.repository.updateAd(product.copyWith({ id }));
  }

  private async publish(product: SellProduct): Promise<ProductSubmitResponse> {
    const earlier = this.progress.openTry();
    this.progress.keepOpenTry(product);
    try {
      const published = await this.repository.submitAd(product);
      this.progress.keepOpenTry(undefined);
      return published;
    } catch (cause) {
      const error = asResponseException(cause);
      // Whoever has to sign in first, or asks too often, learns nothing of an earlier try.
      const isUnheard = error instanceof UnauthorizedFailure || error.response?.status === 429;
      if (isUnheard) this.progress.keepOpenTry(earlier);
      else if (!isOutcomeUnknown(error)) this.progress.keepOpenTry(undefined);
      throw cause;
    }
  }
}
