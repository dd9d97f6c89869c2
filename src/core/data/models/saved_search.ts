import { int, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { Paginator } from "./paginator";
import { readableOnes } from "./readable";

/** One of the searches that a user keeps. */
export class SearchItem extends record(
  { id: text().opt(), url: text().opt(), name: text().opt() },
  { equality: "identity" },
) {}

export class SavedSearch extends record(
  {
    docCount: int().opt(),
    searches: readableOnes(() => SearchItem),
    paginator: of(() => Paginator),
  },
  { equality: "identity" },
) {}
