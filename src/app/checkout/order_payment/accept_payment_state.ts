import type { Order } from "@/core/data/models/order";
import type { BoxNowBox, SpeedyOffice } from "@/core/data/models/pickup_points";
import type { ShipmentDetails } from "@/core/data/models/shipment_details";
import { OrderPayingState } from "./order_paying_cubit";

export type AcceptPaymentStep = "shippingDetails" | "courierServiceSelection" | "paymentOverview";

/** Whoever meets the seller only pays. A parcel that isn't brought to the door needs a place to wait. */
export function stepsOf(order: Order): readonly AcceptPaymentStep[] {
  if (order.isMeeting) return ["paymentOverview"];
  if (!order.buyerNeedsToPickItUp) return ["shippingDetails", "paymentOverview"];
  return ["shippingDetails", "courierServiceSelection", "paymentOverview"];
}

export class AcceptPaymentState extends OrderPayingState {
  readonly selectedBox?: BoxNowBox;
  readonly selectedOffice?: SpeedyOffice;
  /** Set once the buyer has tried to go on without all that is needed. From then on errors follow the typing. */
  readonly displayClientErrors: boolean = false;

  constructor(
    override readonly order: Order,
    readonly shipmentDetails: ShipmentDetails,
    readonly step: AcceptPaymentStep,
  ) {
    super();
  }

  get fullName(): string {
    const { firstName = "", lastName = "" } = this.shipmentDetails;
    return `${firstName} ${lastName}`.trim();
  }

  get addressFormatted(): string {
    const { addressLine1, addressLine2, postalCode, city, country } = this.shipmentDetails;
    return [addressLine1, addressLine2?.trim(), postalCode, city, country]
      .filter(Boolean)
      .join(", ");
  }

  /** The order's courier leaves the parcel there. */
  get deliveryPoint(): { readonly id: string; readonly address: string } | undefined {
    const point = this.selectedBox ?? this.selectedOffice;
    return point && { id: point.id, address: point.addressFormatted };
  }
}
