import { bool, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** What became of a listing that was published or saved. */
export class ProductSubmitResponse extends record(
  {
    id: text().at("ad.id"),
    userConfirmed: bool().or(true),
    isPublished: bool().at("ad.is_published").or(false),
  },
  {
    equality: "identity",
    checked: {
      success: bool(),
      boxnowEnabled: bool().opt(),
      promptBoxnowOption: bool().opt(),
    },
  },
) {}
