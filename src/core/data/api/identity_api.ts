import { appendFile } from "@/platform/http";
import type { Asset } from "../media/asset";
import { PaymentProfile } from "../models/payment_profile";
import { kycStatus } from "../models/wallet_status";
import type { ApiParts } from "./api_parts";
import { member, nothing, recordAt } from "./read";

export const identityApi = ({ client, fileClient }: ApiParts) => ({
  /** This is enough to pay. */
  createPartialPaymentProfile: (profile: PaymentProfile) =>
    client
      .post("/payments/profile/partial", { body: profile.toJsonGuest() })
      .then(recordAt("profile", PaymentProfile)),

  /** This is enough to be paid. */
  completePaymentProfile: (profile: PaymentProfile) =>
    client
      .post("/payments/profile/complete", { body: profile })
      .then(recordAt("profile", PaymentProfile)),

  saveDac7Data: (taxIdNumber: string, taxPrimaryAddress: string, country: string) =>
    client
      .put("/payments/profile/tax-details", {
        body: {
          tax_id_number: taxIdNumber,
          tax_primary_address: taxPrimaryAddress,
          tax_primary_address_country: country,
        },
      })
      .then(recordAt("profile", PaymentProfile)),

  getKYCStatus: () => client.get("/payments/kyc/status").then(member("kyc_status", kycStatus())),

  /** A passport has one page. */
  submitKycDocuments: async (frontPage: Asset, backPage?: Asset) => {
    const form = new FormData();
    const append = async (name: string, page: Asset) => {
      try {
        await appendFile(form, name, await page.compressedPath(), name);
      } finally {
        await page.deleteCompressed();
      }
    };
    await append("front_page", frontPage);
    if (backPage) await append("back_page", backPage);
    return fileClient
      .post("/payments/kyc", { body: form, handleErrorsGlobally: true })
      .then(nothing);
  },
});
