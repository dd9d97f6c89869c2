import { custom, int, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** While there is more, it has the address of the next page. */
export class Paginator extends record(
  {
    currentPage: int(),
    lastPage: int().opt(),
    perPage: int().opt(),
    nextPageUrl: text().opt(),
    previousPageUrl: text().opt(),
  },
  { equality: "identity" },
) {
  /** This stands before the first page. */
  static readonly start = new Paginator({ currentPage: 0, perPage: 36 });

  get hasNextPage(): boolean {
    return Boolean(this.nextPageUrl);
  }
}

/** Some lists say false when all of it fits on one page. */
export const paginatorOrFalse = () =>
  custom((value) => (value === false ? undefined : Paginator.fromJson(value))).opt();
