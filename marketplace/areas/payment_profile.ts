import type { FastifyInstance } from "fastify";
import { signedIn } from "../http/caller.ts";
import { notFound } from "../http/refusal.ts";
import type { PaymentProfile } from "../world/payment_profiles.ts";

export async function paymentProfile(server: FastifyInstance) {
  server.get("/api/payments/profile", async (request) => {
    const profile = server.world.paymentProfiles.get(signedIn(request).id);
    if (!profile) throw notFound();
    return { profile: showProfile(profile) };
  });
}

function showProfile(profile: PaymentProfile) {
  const isValidated = profile.kycStatus === "validated";
  return {
    person_type: profile.personType,
    first_name: profile.firstName,
    last_name: profile.lastName,
    birthday: profile.birthday ?? null,
    nationality: profile.nationality,
    country_of_residence: profile.countryOfResidence,
    is_complete: profile.isComplete,
    kyc_status: {
      value: isValidated ? "REGULAR" : "LIGHT",
      label: isValidated
        ? { en: "Verified", el: "Επαληθευμένο", bg: "Потвърден" }
        : { en: "Not verified", el: "Μη επαληθευμένο", bg: "Непотвърден" },
      pending_validation: profile.kycStatus === "pending",
    },
    dac7: { required: false, is_complete: false },
  };
}
