import { RequestCubit } from "@/core/containers/request_cubit";
import type { Country } from "@/core/data/models/country";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { language } from "@/packages/localization/localization";

/** Undefined while the names are on their way. */
export class CountriesCubit extends RequestCubit<readonly Country[] | "failed" | undefined> {
  readonly load = this.loads(() => this.repository.fetchCountries(language()), {
    during: () => undefined,
    done: (countries) => countries,
    failed: () => "failed" as const,
  });

  constructor(
    private readonly repository: Pick<Repository, "fetchCountries"> = locate("repository"),
  ) {
    super(undefined);
    void this.load();
  }
}
