import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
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
  constructor(
    session: Pick<AuthenticationBloc, "stream">,
    private readonly repository: Categories = locate("repository"),
  ) {
    super(new RecentCategoriesState());
    void this.getRecentCategories();
    this.follow(session.stream, () => void this.getRecentCategories()); // They may be gone with their person.
  }

  async getRecentCategories(): Promise<void> {
    this.emit(new RecentCategoriesState(await this.repository.getRecentCategories()));
  }

  async addRecentCategory(category: Category): Promise<void> {
    await this.repository.addFavoriteCategory(category);
    await this.getRecentCategories();
  }
}
