import type { CheckoutCreateResult } from "@/core/data/models/checkout";
import type { CheckoutCosts } from "@/core/data/models/checkout_costs";
import { Courier } from "@/core/data/models/courier";
import type { BoxNowBox, SpeedyOffice } from "@/core/data/models/pickup_points";
import type { ShipmentDetails } from "@/core/data/models/shipment_details";
import { costsWithCourier, type OrderCosts } from "../order_costs";
import { PayingState } from "../paying/paying_state";

/** Things that can't be sent have this among their couriers. */
const noCourier = "zarnel-no-courier";

export class BuyItNowState extends PayingState {
  readonly isLoadingInProgress: boolean = true;
  readonly checkoutConfig?: CheckoutCreateResult;
  /** `checkoutConfig` compares without its costs, so new costs alone would be no change without this. */
  readonly costs?: CheckoutCosts;
  readonly selectedCourierSlug?: string;
  readonly shipmentDetails?: ShipmentDetails;
  readonly selectedBox?: BoxNowBox;
  readonly selectedSpeedyOffice?: SpeedyOffice;
  /** The new order, or one that stands in the way of another. */
  readonly orderId?: string;

  /** The costs with the chosen courier. */
  get orderCosts(): OrderCosts | undefined {
    return this.costs && costsWithCourier(this.costs, this.selectedCourierSlug);
  }

  /** The couriers that have a price, in the server's order. */
  get couriers(): readonly Courier[] {
    const known = this.checkoutConfig?.ad.couriers;
    return (this.costs?.couriers ?? []).map(
      ({ slug }) =>
        known?.find((courier) => courier.slug === slug) ??
        new Courier({ id: slug, slug, name: slug, isIntegrated: false }),
    );
  }

  get selectedCourier(): Courier | undefined {
    return this.couriers.find(({ slug }) => slug === this.selectedCourierSlug);
  }

  /** The buyer and the seller meet, and nothing is sent. */
  get isMeeting(): boolean {
    return this.checkoutConfig?.ad.canMail === false;
  }

  get parcelCanBeShipped(): boolean {
    return this.selectedCourierSlug !== noCourier;
  }

  get canBeHandedOver(): boolean {
    return this.isMeeting || this.parcelCanBeShipped;
  }

  get isBuyable(): boolean {
    const { seller, isReadyToBuy = false } = this.checkoutConfig ?? {};
    return isReadyToBuy && !seller?.hasVacationModeOn && this.canBeHandedOver;
  }

  /** The chosen courier leaves the parcel there. Undefined where it comes to the door. */
  get deliveryPoint(): { readonly id: string; readonly address: string } | undefined {
    const { selectedCourier, selectedBox: box, selectedSpeedyOffice: office } = this;
    if (selectedCourier?.isBoxNow && box) return { id: box.id, address: box.addressFormatted };
    if (selectedCourier?.isSpeedy && office) return { id: office.id, address: office.address };
    return undefined;
  }
}
