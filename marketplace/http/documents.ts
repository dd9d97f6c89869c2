import type { FastifyRequest } from "fastify";
import type { PaymentProfile } from "../world/payment_profiles.ts";
import { signedIn } from "./caller.ts";
import { Refusal } from "./refusal.ts";

const names: Record<PaymentProfile["kycStatus"], string> = {
  validated: "kyc_doc_validated",
  pending: "kyc_doc_pending_validation",
  refused: "kyc_doc_not_validated",
  none: "no_kyc_doc_exists",
};

/** Where the caller's identity documents stand, in the API's words. */
export function documentsOf(request: FastifyRequest): string {
  const profile = request.server.world.paymentProfiles.get(signedIn(request).id);
  return names[profile?.kycStatus ?? "none"];
}

/** Only people whose documents were accepted are paid out. */
export function requireDocuments(request: FastifyRequest) {
  const status = documentsOf(request);
  if (status === names.validated) return;
  throw new Refusal(403, status, {
    en: "Show us who you are first",
    el: "Επιβεβαιώστε πρώτα την ταυτότητά σας",
    bg: "Първо потвърдете самоличността си",
  });
}
