import { bool, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** What the search bar proposes while the user types. */
export class SearchSuggestion extends record({
  /** What is searched for. */
  value: text(),
  label: text(),
  isHistory: bool().or(false),
}) {
  static fromHistory(query: string): SearchSuggestion {
    return new SearchSuggestion({ value: query, label: query, isHistory: true });
  }
}
