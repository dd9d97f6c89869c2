import { PaymentProfile } from "@/core/data/models/payment_profile";
import type { ShipmentDetails } from "@/core/data/models/shipment_details";
import type { Repository } from "@/core/data/repository/repository";

/** Whoever pays for the first time becomes known to the payment provider by name. */
export class BuyersProfile {
  constructor(
    public exists: boolean,
    private readonly repository: Pick<Repository, "createPartialPaymentProfile">,
  ) {}

  async ensure(name?: Pick<ShipmentDetails, "firstName" | "lastName">): Promise<void> {
    if (this.exists) return;
    const { firstName, lastName } = name ?? {};
    const profile = PaymentProfile.empty.copyWith({ firstName, lastName });
    await this.repository.createPartialPaymentProfile(profile);
    this.exists = true;
  }
}
