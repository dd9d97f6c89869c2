import { RequestCubit } from "@/core/containers/request_cubit";
import type { WalletDepositDetails } from "@/core/data/models/top_ups";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class DepositDetailsState extends Value {
  readonly error?: ApiResponseException;

  constructor(readonly walletDepositDetails?: WalletDepositDetails) {
    super();
  }
}

/** Tells how to transfer the money of one top-up. */
export class DepositDetailsCubit extends RequestCubit<DepositDetailsState> {
  readonly getDeposit = this.loads(
    () => this.repository.getWalletDepositDetailsById(this.depositId),
    {
      during: () => new DepositDetailsState(),
      done: (details) => new DepositDetailsState(details),
      failed: (error) => new DepositDetailsState().copyWith({ error }),
    },
  );

  constructor(
    private readonly depositId: string,
    details?: WalletDepositDetails,
    private readonly repository: Pick<Repository, "getWalletDepositDetailsById"> = locate(
      "repository",
    ),
  ) {
    super(new DepositDetailsState(details));
    if (!details) void this.getDeposit();
  }
}
