import { bool, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

export class SearchSuggestion extends record({
  value: text(),
  label: text(),
  isHistory: bool().or(false),
}) {
  static fromHistory(query: string): SearchSuggestion {
    return new SearchSuggestion({ value: query, label: query, isHistory: true });
  }
}
