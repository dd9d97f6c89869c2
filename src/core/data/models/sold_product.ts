import { list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { Category } from "./category";
import { Image } from "./image";
import type { Listing } from "./listing";
import { Place } from "./place";
import { PriceDetails } from "./price_details";
import { User } from "./user";

export class SoldProduct extends record(
  {
    id: text(),
    title: text(),
    priceDetails: of(() => PriceDetails).opt(),
    images: list(of(() => Image)),
    category: of(() => Category).opt(),
    seller: of(() => User).opt(),
    place: of(() => Place).opt(),
  },
  { equality: "identity" },
) {
  static fromListing({ id, title, priceDetails, image }: Listing): SoldProduct {
    return new SoldProduct({ id, title, priceDetails, images: [Image.inOneSize(image)] });
  }
}
