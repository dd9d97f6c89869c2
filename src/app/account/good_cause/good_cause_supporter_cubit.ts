import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class GoodCauseSupporterState extends Value {
  static override readonly toldOnce: News<GoodCauseSupporterState> = ["error"];

  readonly isLoading: boolean = false;
  readonly error?: ApiResponseException;

  constructor(readonly isGoodCauseSupporter: boolean) {
    super();
  }
}

export class GoodCauseSupporterCubit extends RequestCubit<GoodCauseSupporterState> {
  /** The switch follows the server's answer. */
  readonly toggleSwitch = this.sends(
    (isSupporter: boolean) => this.repository.toggleGoodCauseSupporter(isSupporter),
    {
      during: () => this.state.copyWith({ isLoading: true }),
      done: (_, isGoodCauseSupporter) =>
        this.state.copyWith({ isLoading: false, isGoodCauseSupporter }),
      failed: (error) => this.state.copyWith({ isLoading: false, error }),
    },
  );

  constructor(
    isGoodCauseSupporter: boolean,
    private readonly repository: Pick<Repository, "toggleGoodCauseSupporter"> = locate(
      "repository",
    ),
  ) {
    super(new GoodCauseSupporterState(isGoodCauseSupporter));
  }
}
