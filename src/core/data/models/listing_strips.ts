import { groupThousands } from "@/packages/localization/group_thousands";
import { int } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { listings } from "./listing";

export class SimilarAds extends record({ docCount: int().opt(), listings: listings() }) {}

export class SellerOtherAds extends record({ docCount: int().opt(), listings: listings() }) {
  get docCountFormatted(): string {
    return groupThousands(this.docCount ?? 0);
  }
}

export class CategoryFeaturedAds extends record({ listings: listings() }) {}
