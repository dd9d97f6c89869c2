import type { Order } from "@/core/data/models/order";
import type { ParcelSize } from "@/core/data/models/parcel";
import type { GenikiTaxydromikiOffice } from "@/core/data/models/pickup_points";
import { ShipmentDetails } from "@/core/data/models/shipment_details";
import type { IssueVoucherCreate } from "@/core/data/models/voucher";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { VoucherErrors } from "./voucher_errors";

export class IntegratedShipmentState extends Value {
  static override readonly toldOnce: News<IntegratedShipmentState> = [
    "hasInitializationError",
    "error",
  ];

  readonly isInitializing: boolean = true;
  readonly hasInitializationError?: boolean;
  readonly issueVoucherCreateResults?: IssueVoucherCreate;
  readonly sender: ShipmentDetails;
  readonly selectedCompartmentSize?: ParcelSize;
  /** The seller leaves the parcel there. */
  readonly selectedGtDropOffPoint?: GenikiTaxydromikiOffice;
  /** The errors that the last attempt found, without those of fields that were changed since. */
  readonly errors: VoucherErrors = {};
  /** The errors were found just now, and the seller is led to the first one. */
  readonly scrollToErrors: boolean = false;
  readonly isSubmiting: boolean = false;
  readonly isVoucherCreated: boolean = false;
  /** Why the last request failed. */
  readonly error?: ApiResponseException;

  constructor(
    readonly order: Order,
    country: string,
  ) {
    super();
    this.sender = ShipmentDetails.fromDefaultAddress(undefined, country);
  }

  get isGtCourier(): boolean {
    return this.order.courier?.isGenikiTaxydromiki ?? false;
  }

  get hasErrors(): boolean {
    return Object.keys(this.errors).length > 0;
  }
}
