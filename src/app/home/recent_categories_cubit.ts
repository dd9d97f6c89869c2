import type { Category } from "@/core/data/models/category";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Cubit } from "@/packages/bloc/cubit";
import { Value } from "@/packages/equality/value";

export class RecentCategoriesState extends Value {
  /** The category that was opened last comes first. */
  constructor(readonly categories: readonly Category[] = []) {
    super();
  }
}

type Categories = Pick<Repository, "getRecentCategories" | "addFavoriteCategory">;

export class RecentCategoriesCubit extends Cubit<RecentCategoriesState> {
  constructor(private readonly repository: Categories = locate("repository")) {
    super(new RecentCategoriesState());
    void this.getRecentCategories();
  }

  async getRecentCategories(): Promise<void> {
    this.emit(new RecentCategoriesState(await this.repository.getRecentCategories()));
  }

  async addRecentCategory(category: Category): Promise<void> {
    await this.repository.addFavoriteCategory(category);
    await this.getRecentCategories();
  }
}
