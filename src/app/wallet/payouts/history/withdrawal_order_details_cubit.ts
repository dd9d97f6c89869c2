import { RequestCubit } from "@/core/containers/request_cubit";
import type { WithdrawalOrderDetails } from "@/core/data/models/withdrawals";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class WithdrawalOrderDetailsState extends Value {
  static override readonly toldOnce: News<WithdrawalOrderDetailsState> = ["error"];

  readonly withdrawalOrderDetails?: WithdrawalOrderDetails;
  readonly error?: ApiResponseException;
}

export class WithdrawalOrderDetailsCubit extends RequestCubit<WithdrawalOrderDetailsState> {
  private readonly load = this.loads(
    (id: string) => this.repository.fetchWithdrawalOrderDetails(id),
    {
      done: (withdrawalOrderDetails) => this.state.copyWith({ withdrawalOrderDetails }),
      failed: (error) => this.state.copyWith({ error }),
    },
  );

  constructor(
    id: string,
    private readonly repository: Pick<Repository, "fetchWithdrawalOrderDetails"> = locate(
      "repository",
    ),
  ) {
    super(new WithdrawalOrderDetailsState());
    void this.load(id);
  }
}
