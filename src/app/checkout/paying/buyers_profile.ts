import { PaymentProfile } from "@/core/data/models/payment_profile";
import type { ShipmentDetails } from "@/core/data/models/shipment_details";
import type { Repository } from "@/core/data/repository/repository";

/** A buyer who pays for the first time becomes known to the payment provider by name. */
export class BuyersProfile {
  /** The profile that this page has made. A name that is corrected later reaches it as well. */
  private created?: PaymentProfile;

  constructor(
    private readonly wasThere: boolean,
    private readonly repository: Pick<Repository, "createPartialPaymentProfile">,
  ) {}

  async ensure(name?: Pick<ShipmentDetails, "firstName" | "lastName">): Promise<void> {
    const { firstName, lastName } = name ?? {};
    const profile = PaymentProfile.empty.copyWith({ firstName, lastName });
    if (this.wasThere || profile.equals(this.created)) return;
    await this.repository.createPartialPaymentProfile(profile);
    this.created = profile;
  }
}
