/*
 * Loads the shipping instructions of one order as soon as it is created, and holds either them or
 * the failure. The same request can be called again for a retry.
 */
import { RequestCubit } from "@/core/containers/request_cubit";
import type { ShippingInstructions } from "@/core/data/models/voucher";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";

export class ShippingInstructionsState extends Value {
  readonly shippingInstructionsData?: ShippingInstructions;
  readonly error?: ApiFailure;
}

export class ShippingInstructionsCubit extends RequestCubit<ShippingInstructionsState> {
  /**
   * The arrow function reads the repository and the order's id when the request runs, not when
   * this field is set up.
   */
  readonly fetchShippingInstructions = this.loads(
    () => this.repository.fetchShippingInstructions(this.orderId),
    {
      // Holds neither data nor error, so nothing from an earlier attempt is carried into the next.
      during: () => new ShippingInstructionsState(),
      done: (shippingInstructionsData) => this.state.copyWith({ shippingInstructionsData }),
      failed: ({ failure: error }) => this.state.copyWith({ error }),
    },
  );

  constructor(
    private readonly orderId: string,
    private readonly repository: Pick<Repository, "fetchShippingInstructions"> = locate(
      "repository",
    ),
  ) {
    super(new ShippingInstructionsState());
    void this.fetchShippingInstructions();
  }
}
