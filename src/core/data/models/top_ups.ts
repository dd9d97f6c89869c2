import { dateTime, int, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { cents } from "./money_amount";
import { Paginator } from "./paginator";
import { readableOnes } from "./readable";
import { depositStatus } from "./wallet_status";

export class WalletDepositDetails extends record(
  {
    id: text(),
    status: depositStatus(),
    /** The amount in cents. */
    amountToDeposit: int(),
    iban: text(),
    bic: text(),
    beneficiaryName: text(),
    beneficiaryAddress: text(),
    beneficiaryCountry: text(),
    /** The marketplace recognises the transfer by this. */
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

export class DepositListings extends record(
  { topUps: readableOnes(() => Deposit), paginator: of(() => Paginator) },
  { equality: "identity" },
) {}
