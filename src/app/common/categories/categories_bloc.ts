import type { Category } from "@/core/data/models/category";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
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

/** The whole category tree of the country site. */
export class CategoriesBloc extends Bloc<AllCategoriesRequested, CategoriesState> {
  constructor(repository: Pick<Repository, "getAllCategories"> = locate("repository")) {
    super(new CategoriesLoading());
    this.on(
      AllCategoriesRequested,
      async (_, emit) => {
        emit(new CategoriesLoading());
        try {
          emit(new CategoriesLoaded(await repository.getAllCategories()));
        } catch (error) {
          reportFailure(this, error);
          emit(new CategoriesLoadFailed(error));
        }
      },
      sequential,
    );
    this.add(new AllCategoriesRequested());
  }
}
