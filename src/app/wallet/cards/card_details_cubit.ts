import type { CardDetails } from "@/core/data/models/payment_method";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { SavedItemsCubit } from "../saved/saved_items_cubit";

export class CardDetailsCubit extends SavedItemsCubit<CardDetails> {
  constructor(
    repository: Pick<Repository, "getCardDetails" | "deleteCard"> = locate("repository"),
  ) {
    super({
      fetch: () => repository.getCardDetails(),
      remove: (id) => repository.deleteCard(id),
    });
  }
}
