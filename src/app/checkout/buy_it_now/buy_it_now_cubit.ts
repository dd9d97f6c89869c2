import type { CheckoutCreateResult } from "@/core/data/models/checkout";
import type { BoxNowBox, SpeedyOffice } from "@/core/data/models/pickup_points";
import { ShipmentDetails } from "@/core/data/models/shipment_details";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { Update } from "@/packages/record/record";
import {
  ActiveOrderException,
  type ApiResponseException,
  WithdrawalInProgressException,
} from "@/packages/zarnel_api/api_exception";
import { BuyersProfile } from "../paying/buyers_profile";
import { type ChosenMethod, PayingCubit, type Payment } from "../paying/paying_cubit";
import type { FormErrors } from "../paying/paying_state";
import { buyItNowErrors } from "./buy_it_now_errors";
import { BuyItNowState } from "./buy_it_now_state";

interface Options {
  readonly adId: string;
  /** The country of the site, since parcels go nowhere else. */
  readonly country: string;
  readonly methods: ChosenMethod;
  readonly hasPaymentProfile: boolean;
}

export class BuyItNowCubit extends PayingCubit<BuyItNowState> {
  readonly getBuyItNowStatus = this.loads(() => this.repository.createBuyItNow(this.options.adId), {
    during: () => this.state.copyWith({ isLoadingInProgress: true, error: undefined }),
    done: (checkout) =>
      this.state.copyWith({ isLoadingInProgress: false, ...this.learned(checkout) }),
    failed: (error) => {
      const orderId = error instanceof ActiveOrderException ? error.orderId : undefined;
      // The page goes on loading until the order has taken its place.
      if (orderId) return this.state.copyWith({ orderId });
      return this.state.copyWith({ isLoadingInProgress: false, error });
    },
  });

  private readonly profile: BuyersProfile;

  constructor(
    private readonly options: Options,
    private readonly repository: Pick<
      Repository,
      "createBuyItNow" | "buyItNowPaymentRequest" | "createPartialPaymentProfile"
    > = locate("repository"),
  ) {
    super(new BuyItNowState(), options.methods);
    this.profile = new BuyersProfile(options.hasPaymentProfile, repository);
    void this.getBuyItNowStatus();
  }

  /** While a payment is under way, what the buyer has agreed to stays as it is. */
  onCourierSelected(selectedCourierSlug: string): void {
    if (!this.state.isSubmitting) this.change({ selectedCourierSlug });
  }

  updateLockerDetails(selectedBox: BoxNowBox): void {
    if (!this.state.isSubmitting) this.change({ selectedBox });
  }

  updateSelectedSpeedyOffice(selectedSpeedyOffice: SpeedyOffice): void {
    if (!this.state.isSubmitting) this.change({ selectedSpeedyOffice });
  }

  readonly updateShipmentDetails: Update<typeof ShipmentDetails> = (changes) =>
    this.change({ shipmentDetails: this.state.shipmentDetails?.copyWith(changes) });

  protected override findErrors(): FormErrors {
    return buyItNowErrors(this.state);
  }

  protected override prepare(): Promise<void> {
    return this.profile.ensure(this.state.shipmentDetails);
  }

  protected override async send(payment: Payment): Promise<Partial<BuyItNowState>> {
    const { shipmentDetails, orderCosts, selectedCourierSlug, deliveryPoint } = this.state;
    if (!shipmentDetails || !orderCosts) throw new Error("Nothing is there to be bought");
    const { orderId } = await this.repository.buyItNowPaymentRequest(this.options.adId, {
      ...payment,
      shipmentDetails,
      deliveryPoint,
      courierSlug: selectedCourierSlug,
      totalCost: orderCosts.totalCost,
    });
    if (!orderId) throw new Error("The answer to a purchase names no order");
    return { orderId, paymentInitiated: true };
  }

  /** Whoever has bought the listing learns of the order when trying to buy it again. */
  protected override async lookUp(): Promise<Partial<BuyItNowState> | undefined> {
    try {
      await this.repository.createBuyItNow(this.options.adId);
      return undefined;
    } catch (error) {
      if (error instanceof ActiveOrderException && error.orderId) return leadingTo(error);
      throw error;
    }
  }

  protected override async refused(error: ApiResponseException): Promise<Partial<BuyItNowState>> {
    if (error instanceof ActiveOrderException && error.orderId) return leadingTo(error);
    if (error instanceof WithdrawalInProgressException) {
      return { error, orderId: error.orderId };
    }
    // What it costs may have changed, or what the wallet covers of that.
    const { errors } = error.failure;
    if (errors.total_cost || errors.payment_method) await this.learnCosts();
    return { error, errors };
  }

  private async learnCosts(): Promise<void> {
    try {
      this.change(this.learned(await this.repository.createBuyItNow(this.options.adId)));
    } catch (error) {
      this.reportError(error);
    }
  }

  /** What the buyer has chosen and typed stays, as far as it is still offered. */
  private learned(checkoutConfig: CheckoutCreateResult) {
    const { selectedCourierSlug: chosen, shipmentDetails } = this.state;
    const { costs, defaultAddress } = checkoutConfig;
    const slugs = costs.couriers.map(({ slug }) => slug);
    return {
      checkoutConfig,
      costs,
      selectedCourierSlug: slugs.find((slug) => slug === chosen) ?? slugs[0],
      shipmentDetails:
        shipmentDetails ?? ShipmentDetails.fromDefaultAddress(defaultAddress, this.options.country),
    };
  }
}

/** The buyer has an order of this already. While it still waits to be paid on request, no payment has begun. */
const leadingTo = ({ order, orderId }: ActiveOrderException): Partial<BuyItNowState> => ({
  orderId,
  paymentInitiated: order.status !== "payment_requested",
});
