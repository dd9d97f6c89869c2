import { int, list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { Paginator } from "./paginator";

/** One of the searches that a user keeps. */
export class SearchItem extends record(
  { id: text().opt(), url: text().opt(), name: text().opt() },
  { equality: "identity" },
) {}

export class SavedSearch extends record(
  { docCount: int().opt(), searches: list(of(() => SearchItem)), paginator: of(() => Paginator) },
  { equality: "identity" },
) {}
