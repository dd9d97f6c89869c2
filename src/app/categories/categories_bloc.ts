import { RequestBloc } from "@/core/containers/request_bloc";
import type { Category } from "@/core/data/models/category";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class AllCategoriesRequested {}

export abstract class CategoriesState extends Value {}
export class CategoriesLoading extends CategoriesState {}
export class CategoriesLoaded extends CategoriesState {
  constructor(readonly categories: readonly Category[]) {
    super();
  }
}
export class CategoriesLoadFailed extends CategoriesState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

export class CategoriesBloc extends RequestBloc<AllCategoriesRequested, CategoriesState> {
  constructor(repository: Pick<Repository, "getAllCategories"> = locate("repository")) {
    super(new CategoriesLoading());
    this.loads(AllCategoriesRequested, () => repository.getAllCategories(), {
      during: () => new CategoriesLoading(),
      done: (categories) => new CategoriesLoaded(categories),
      failed: (exception) => new CategoriesLoadFailed(exception),
    });
    this.add(new AllCategoriesRequested());
  }
}
