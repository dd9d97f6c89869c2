import { expect } from "vitest";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { PaymentProfile } from "@/core/data/models/payment_profile";
import { BankAccountForm } from "@/core/data/models/withdrawals";
import type { EndpointTests } from "./endpoint_test";

const nikos = "nikos@zarnel.test";
const cents = (amount: number) => MoneyAmount.fromCents(amount);

export const payouts: EndpointTests = {
  "who is to be paid": async ({ repository, signIn, photo }) => {
    await signIn("eleni@zarnel.test");
    const eleni = PaymentProfile.empty.copyWith({ firstName: "Eleni", lastName: "Dimitriou" });
    const begun = await repository.createPartialPaymentProfile(eleni);
    expect(begun).toMatchObject({ lastName: "Dimitriou", isComplete: false });
    const birthday = new Date(1990, 2, 7);
    const complete = await repository.completePaymentProfile(begun.copyWith({ birthday }));
    expect(complete).toMatchObject({ isComplete: true, formattedBirthday: "07/03/1990" });
    const { dac7 } = await repository.saveDac7Data("123456789", "Ermou 12", "GR");
    expect(dac7).toMatchObject({ isComplete: true, taxIdNumber: "******789" });

    expect(await repository.getKYCStatus()).toBe("no_kyc_doc_exists");
    await repository.submitKycDocuments(photo(), photo());
    expect(await repository.getKYCStatus()).toBe("kyc_doc_pending_validation");
  },

  "a payout to a new bank account": async ({ repository, signIn, marketplace }) => {
    const { world } = marketplace;
    const person = world.people.withEmail(nikos);
    if (person) world.wallets.of(person).balance = 100_000;
    await signIn(nikos);
    const address = { addressLine1: "Ermou 1", city: "Athens", postalCode: "10563", country: "GR" };
    const iban = "GR16 0110 1250 0000 0001 2300 695";
    const form = new BankAccountForm({ iban, name: "Nikos Georgiou", ...address });
    const demand = await repository.addBankAccount(form).catch((error) => error);
    const saa = await repository.saaAuthorize(demand.actionChecksum, "123456");
    const { id } = await repository.addBankAccount(form.copyWith({ saa }));

    const quote = await repository.fetchWithdrawalOrderOverviewDetails(id, cents(60_000));
    expect(quote).toMatchObject({
      withdrawalTotalAmount: cents(60_000),
      withdrawalFeeRateFormatted: "1.5",
      eligibleForMultipleInstallments: true,
    });
    const sent = await repository.submitWithdrawalOrder(id, cents(60_000), {
      inInstallments: true,
    });
    const { withdrawalOrders } = await repository.fetchWithdrawalOrders();
    expect(withdrawalOrders).toEqual([sent]);
    expect(await repository.fetchWithdrawalOrderDetails(sent.id)).toMatchObject({
      withdrawnNetAmount: quote.withdrawalNetAmount,
      multipleInstallments: true,
      bankAccount: { id },
    });

    await repository.deleteBankAccount(id);
    expect(await repository.getBankAccounts()).toEqual([]);
  },
};
