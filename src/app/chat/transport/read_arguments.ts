import { Listing } from "@/core/data/models/listing";
import { PriceDetails } from "@/core/data/models/price_details";
import { locate } from "@/core/locator";
import type { TransportationRequestArguments } from "./transportation_request_page";

/** A page that was opened by its address learns from the conversation who the two are and what they talk about. */
export async function readArguments(
  conversationId: string,
): Promise<TransportationRequestArguments> {
  const repository = locate("repository");
  const [{ itemBundle, otherSubscribers }, user] = await Promise.all([
    repository.getConversation(conversationId),
    repository.getUserRecord(),
  ]);
  const { featuredItem, title, image, seller } = itemBundle;
  return {
    conversationId,
    userId: user.id,
    name: user.name,
    email: user.email ?? "",
    phone: user.phoneNumber,
    product: new Listing({
      id: featuredItem.id,
      title,
      description: title,
      image,
      seller,
      priceDetails: PriceDetails.empty,
    }),
    otherUserName: otherSubscribers.find(({ id }) => id !== user.id)?.name ?? "",
  };
}
