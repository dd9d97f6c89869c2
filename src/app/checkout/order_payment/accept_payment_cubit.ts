import type { DefaultAddress } from "@/core/data/models/default_address";
import type { Order } from "@/core/data/models/order";
import type { CreatePaymentDetails } from "@/core/data/models/payment";
import type { BoxNowBox, SpeedyOffice } from "@/core/data/models/pickup_points";
import { ShipmentDetails } from "@/core/data/models/shipment_details";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { Update } from "@/packages/record/record";
import { asResponseException } from "@/packages/zarnel_api/api_exception";
import { BuyersProfile } from "../paying/buyers_profile";
import type { ChosenMethod, Payment } from "../paying/paying_cubit";
import { AcceptPaymentState, stepsOf } from "./accept_payment_state";
import { errorsOfStep } from "./errors_of_step";
import { OrderPayingCubit } from "./order_paying_cubit";

interface Options {
  readonly order: Order;
  /** The address that the buyer saved. */
  readonly address: DefaultAddress | undefined;
  /** The country of the site. */
  readonly country: string;
  readonly methods: ChosenMethod;
  readonly hasPaymentProfile: boolean;
}

export class AcceptPaymentCubit extends OrderPayingCubit<AcceptPaymentState> {
  /** The costs depend on where the parcel goes. */
  readonly createPaymentDetails = this.loads(() => this.loadPaymentDetails(), {
    during: () => this.state.copyWith({ paymentDetails: undefined, error: undefined }),
    done: (paymentDetails) => this.state.copyWith({ paymentDetails }),
    failed: (error) => this.state.copyWith({ error }),
  });

  private readonly profile: BuyersProfile;

  constructor(
    { order, address, country, methods, hasPaymentProfile }: Options,
    private readonly repository: Pick<
      Repository,
      "acceptPaymentRequest" | "createPartialPaymentProfile" | "createPaymentDetails" | "fetchOrder"
    > = locate("repository"),
  ) {
    const details = ShipmentDetails.fromDefaultAddress(address, country);
    const [first = "paymentOverview"] = stepsOf(order);
    super(new AcceptPaymentState(order, details, first), methods, repository);
    this.profile = new BuyersProfile(hasPaymentProfile, repository);
    if (first === "paymentOverview") void this.createPaymentDetails();
  }

  readonly updateShipmentDetails: Update<typeof ShipmentDetails> = (changes) =>
    this.change({ shipmentDetails: this.state.shipmentDetails.copyWith(changes) });

  selectBoxNowBox(selectedBox: BoxNowBox): void {
    this.change({ selectedBox });
  }

  selectSpeedyOffice(selectedOffice: SpeedyOffice): void {
    this.change({ selectedOffice });
  }

  async goToNextStep(): Promise<void> {
    if (this.state.isSubmitting) return;
    const errors = errorsOfStep(this.state);
    const isComplete = Object.keys(errors).length === 0;
    const displayClientErrors = !isComplete || this.state.displayClientErrors;
    this.change({ errors, error: undefined, displayClientErrors });
    if (!isComplete || !(await this.createPartialPaymentProfile())) return;
    this.move(1);
    if (this.state.step === "paymentOverview") await this.createPaymentDetails();
  }

  goToPreviousStep(): void {
    if (!this.state.isSubmitting) this.move(-1);
  }

  protected override loadPaymentDetails(): Promise<CreatePaymentDetails> {
    const { order, shipmentDetails } = this.state;
    const { country, postalCode } = shipmentDetails;
    return this.repository.createPaymentDetails(order.id, country, postalCode);
  }

  protected override async send(payment: Payment): Promise<Partial<AcceptPaymentState>> {
    const { order, shipmentDetails, deliveryPoint } = this.state;
    await this.repository.acceptPaymentRequest(order.id, {
      ...payment,
      shipmentDetails,
      deliveryPoint,
    });
    return { paymentInitiated: true };
  }

  private move(by: number): void {
    const { order, step } = this.state;
    const steps = stepsOf(order);
    this.change({ step: steps[steps.indexOf(step) + by] ?? step });
  }

  private async createPartialPaymentProfile(): Promise<boolean> {
    this.change({ isSubmitting: true });
    try {
      await this.profile.ensure(this.state.shipmentDetails);
      return true;
    } catch (error) {
      this.reportError(error);
      this.change({ error: asResponseException(error) });
      return false;
    } finally {
      this.change({ isSubmitting: false });
    }
  }
}
