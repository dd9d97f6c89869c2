import type { Product } from "@/core/data/models/product";
import { StatusDetails } from "@/core/data/models/status_details";
import type { Repository } from "@/core/data/repository/repository";

/**
 * Reads the listing anew after its owner changed its status. The change is done by then: where the listing
 * can't be read, it is shown with its new status, and the failure is no more than reported.
 */
export async function readAfterChange(
  repository: Pick<Repository, "getProduct">,
  product: Product,
  status: "published" | "hidden",
  reportError: (error: unknown) => void,
): Promise<Product> {
  try {
    return await repository.getProduct(product.id);
  } catch (error) {
    reportError(error);
    return product.copyWith({ statusDetails: new StatusDetails({ status }) });
  }
}
