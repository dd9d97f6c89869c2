import { int, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { BaseUser } from "./user";

/** The listing that stands for a bundle. */
export class FeatureItem extends record(
  { id: text() },
  { equality: "identity", checked: { url: text() } },
) {}

/** The listing or listings that a conversation, an offer or an order is about. */
export class ItemBundle extends record({
  id: text(),
  title: text(),
  itemsCount: int(),
  image: text(),
  seller: of(() => BaseUser),
  featuredItem: of(() => FeatureItem),
}) {}
