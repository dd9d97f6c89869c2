import { RequestCubit } from "@/core/containers/request_cubit";
import type { Order } from "@/core/data/models/order";
import type { ParcelSize } from "@/core/data/models/parcel";
import type { GenikiTaxydromikiOffice } from "@/core/data/models/pickup_points";
import { ShipmentDetails } from "@/core/data/models/shipment_details";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { Update } from "@/packages/record/record";
import { answersOnce } from "../../order_answers";
import { IntegratedShipmentState } from "./integrated_shipment_state";
import { type VoucherErrors, type VoucherField, voucherErrors } from "./voucher_errors";

type Vouchers = Pick<Repository, "issueVoucherCreate" | "issueVoucher" | "fetchOrder">;

const fieldOf: Partial<Record<keyof ShipmentDetails, VoucherField>> = {
  firstName: "name",
  lastName: "surname",
  addressLine1: "address_line_1",
  city: "city",
  postalCode: "postal_code",
  phone: "phone",
};

const isIssued = (order: Order) => order.had("shipment_created", "shipment_creation_requested");

/** The seller has the label, or waits for it, and still has to hand in the parcel. */
const isToBeHandedIn = ({ status }: Order) =>
  status === "shipment_created" || status === "shipment_creation_requested";

export class IntegratedShipmentCubit extends RequestCubit<IntegratedShipmentState> {
  private readonly issueVoucherCreate = this.loads(
    () => this.repository.issueVoucherCreate(this.state.order.id),
    {
      done: (form) =>
        this.state.copyWith({
          isInitializing: false,
          issueVoucherCreateResults: form,
          sender: ShipmentDetails.fromDefaultAddress(form.formValues.address, this.country),
        }),
      failed: (error) =>
        this.state.copyWith({ isInitializing: false, hasInitializationError: true, error }),
    },
  );

  private readonly answerOnce = answersOnce(() => this.repository.fetchOrder(this.state.order.id));

  private readonly send = this.sends(() => this.answerOnce(isIssued, () => this.issue()), {
    during: () => this.state.copyWith({ isSubmiting: true, errors: {} }),
    done: () => this.state.copyWith({ isSubmiting: false, isVoucherCreated: true }),
    failed: (error) => this.state.copyWith({ isSubmiting: false, error }),
  });

  constructor(
    order: Order,
    /** The country of the site, since parcels are sent from nowhere else. */
    private readonly country: string,
    private readonly repository: Vouchers = locate("repository"),
  ) {
    super(new IntegratedShipmentState(order, country));
    if (isToBeHandedIn(order)) this.emit(this.state.copyWith({ isVoucherCreated: true }));
    else void this.issueVoucherCreate();
  }

  issueVoucher = async (): Promise<void> => {
    const errors = voucherErrors(this.state);
    if (Object.keys(errors).length === 0) return this.send();
    this.emit(this.state.copyWith({ errors, scrollToErrors: true }));
    this.emit(this.state.copyWith({ scrollToErrors: false }));
  };

  readonly updateSender: Update<typeof ShipmentDetails> = (changes) => {
    const fields = Object.keys(changes).map((name) => fieldOf[name as keyof ShipmentDetails]);
    const sender = this.state.sender.copyWith(changes);
    this.emit(this.state.copyWith({ sender, errors: this.errorsWithout(...fields) }));
  };

  updateCompartmentSize(selectedCompartmentSize: ParcelSize): void {
    const errors = this.errorsWithout("compartment_size");
    this.emit(this.state.copyWith({ selectedCompartmentSize, errors }));
  }

  updateDropoffPickupOffice(selectedGtDropOffPoint: GenikiTaxydromikiOffice): void {
    const errors = this.errorsWithout("drop_off_point");
    this.emit(this.state.copyWith({ selectedGtDropOffPoint, errors }));
  }

  private issue() {
    const { order, sender, selectedCompartmentSize, selectedGtDropOffPoint } = this.state;
    return this.repository.issueVoucher(order.id, {
      sender,
      compartmentSize: selectedCompartmentSize,
      dropoffPoint: selectedGtDropOffPoint,
    });
  }

  private errorsWithout(...fields: (VoucherField | undefined)[]): VoucherErrors {
    const left = Object.entries(this.state.errors).filter(
      ([field]) => !fields.includes(field as VoucherField),
    );
    return Object.fromEntries(left);
  }
}
