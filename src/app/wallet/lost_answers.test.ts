import { readFileSync } from "node:fs";
import { beforeEach, describe, expect, it } from "vitest";
import { PaymentProfileSuccess } from "@/app/payment/profile/payment_profile_cubit";
import { Asset } from "@/core/data/media/asset";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { BankAccountCreationCubit } from "./bank_accounts/bank_account_creation_cubit";
import { KycSubmissionCubit } from "./identity/kyc_submission_cubit";
import { DepositCubit } from "./top_ups/deposit_cubit";

const marketplace = await startTestMarketplace();
const { repository } = startTestServices();

beforeEach(async () => {
  marketplace.world.reset();
  await signInAs("maria");
});

interface Page {
  /** Gives whether the page tells that it was done. */
  readonly submit: () => Promise<boolean>;
  /** Sends the same request to the server, without the page. */
  readonly arrive: () => Promise<unknown>;
  /** Counts how often it was done. */
  readonly count: () => number;
}

const pages: Record<string, [path: string, open: () => Promise<Page>]> = {
  "a bank account": [
    "/payments/bank-accounts",
    async () => {
      const profile = await repository.paymentProfile();
      const cubit = new BankAccountCreationCubit(profile);
      cubit.update({ iban: "gr86 0110 1250 0000 0001 2300 696" });
      await cubit.submitBankAccount();
      const { actionChecksum = "" } = cubit.state.saaDetails ?? {};
      const saa = await repository.saaAuthorize(actionChecksum, "123456");
      return {
        submit: async () => {
          await cubit.setSaaAndSubmitBankAccount(saa);
          return cubit.state.newBankAccountId !== undefined;
        },
        arrive: () => repository.addBankAccount(cubit.state.form),
        count: () => marketplace.world.bankAccounts.size - 1,
      };
    },
  ],
  "a top-up": [
    "/payments/wallet-topups",
    async () => {
      await repository.getWalletDepositDetails(MoneyAmount.fromCents(1000)); // Another one, still open.
      const before = marketplace.world.topUps.size;
      const cubit = new DepositCubit();
      cubit.updateDepositAmount("25");
      return {
        submit: async () => {
          await cubit.getWalletDepositDetails();
          return cubit.state.walletDepositDetails?.amountToDeposit === 2500;
        },
        arrive: () => repository.getWalletDepositDetails(MoneyAmount.fromCents(2500)),
        count: () => marketplace.world.topUps.size - before,
      };
    },
  ],
  "an identity document": [
    "/payments/kyc",
    async () => {
      const person = marketplace.world.people.withEmail("maria@zarnel.test");
      const profile = marketplace.world.paymentProfiles.get(person?.id ?? "");
      if (profile) profile.kycStatus = "refused";
      const state = new PaymentProfileSuccess((await repository.paymentProfile()) ?? expect.fail());
      const profiles = {
        state,
        updatePaymentProfile: () => {},
        refreshPaymentProfile: async () => {},
      };
      const cubit = new KycSubmissionCubit(profiles);
      cubit.goToStep("kycForm");
      cubit.setDocumentType("passport");
      const content = readFileSync("assets/app/icon.png").toString("base64");
      const picture = () => new Asset({ path: `data:image/png;base64,${content}#/passport.jpg` });
      cubit.setPicture("frontPage", picture());
      return {
        submit: async () => {
          await cubit.submit();
          return Boolean(cubit.state.isSubmitted);
        },
        arrive: () => repository.submitKycDocuments(picture()),
        count: () => (profile?.kycStatus === "pending" ? 1 : 0),
      };
    },
  ],
};

describe.each(Object.entries(pages))("%s", (_, [path, open]) => {
  it("is told as taken although the answer is lost", async () => {
    const { submit, count } = await open();
    marketplace.world.fail({ path, method: "POST", answer: "half" });
    expect(await submit()).toBe(true);
    expect(count()).toBe(1);
  });

  it("is told as taken at the second tap when it arrived after the first was given up", async () => {
    const { submit, arrive, count } = await open();
    marketplace.world.fail({ path, method: "POST", answer: "drop" });
    expect(await submit()).toBe(false);
    await arrive();
    expect(await submit()).toBe(true);
    expect(count()).toBe(1);
  });
});
