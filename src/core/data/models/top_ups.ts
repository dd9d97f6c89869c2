import { dateTime, int, list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { cents } from "./money_amount";
import { Paginator } from "./paginator";
import { depositStatus } from "./wallet_status";

/** How to transfer the money with which somebody tops up the wallet. */
export class WalletDepositDetails extends record(
  {
    id: text(),
    status: depositStatus(),
    /** In cents. */
    amountToDeposit: int(),
    iban: text(),
    bic: text(),
    beneficiaryName: text(),
    beneficiaryAddress: text(),
    beneficiaryCountry: text(),
    /** By which the marketplace recognises the transfer. */
    wireReference: text(),
    expiresAt: dateTime(),
  },
  { equality: "identity" },
) {}

export class Deposit extends record(
  {
    id: text(),
    status: depositStatus(),
    creditedAmount: cents(),
    wireReference: text(),
    createdAt: dateTime(),
  },
  { equality: "identity" },
) {}

/** One page of what somebody paid into the wallet. */
export class DepositListings extends record(
  { topUps: list(of(() => Deposit)), paginator: of(() => Paginator) },
  { equality: "identity" },
) {}
