import { expect } from "vitest";
import { MoneyAmount } from "@/core/data/models/money_amount";
import type { EndpointTests } from "./endpoint_test";

export const wallet: EndpointTests = {
  "a top-up and a donation": async ({ repository }) => {
    const amount = MoneyAmount.fromCents(2550);
    const asked = await repository.getWalletDepositDetails(amount);
    expect(asked).toMatchObject({ amountToDeposit: 2550, status: "Pending" });
    const { wireReference } = await repository.getWalletDepositDetailsById(asked.id);
    const { topUps } = await repository.getUsersDeposits();
    expect(topUps[0]).toMatchObject({ id: asked.id, creditedAmount: amount, wireReference });

    const { balance } = await repository.fetchWallet();
    const { donationAmount, charity } = await repository.fetchDonationData(
      MoneyAmount.fromCents(250),
    );
    await repository.donate(donationAmount, charity.id);
    const { donations } = await repository.fetchDonationListings();
    expect(donations[0]).toMatchObject({
      totalAmount: donationAmount,
      charity: { id: charity.id },
    });
    const left = (await repository.fetchWallet()).balance;
    expect(left.finalCost).toBe(balance.finalCost - 250);
  },
};
