import { bool, dateTime, int, of, real, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { lines } from "./default_address";
import { cents, MoneyAmount } from "./money_amount";
import { percentOf } from "./number_formats";
import { Paginator } from "./paginator";
import { readableOnes } from "./readable";
import { withdrawalOrderStatus } from "./wallet_status";

/** A bank takes a payout in instalments on these terms. */
export class Installments extends record({
  bankName: text(),
  maxAmountForNoCharge: cents(),
  chargeAmount: cents(),
}) {
  get maxNoChargeAmount(): string {
    return this.maxAmountForNoCharge.amountInEuroFormatted;
  }

  get installmentChargedAmount(): string {
    return this.chargeAmount.amountInEuroFormatted;
  }
}

export class BankAccount extends record({
  id: text(),
  iban: text(),
  bic: text(),
  installments: of(() => Installments)
    .key("installments_data")
    .opt(),
}) {}

export class BankAccountForm extends record({
  iban: text(),
  /** The name of the account's holder. */
  name: text(),
  ...lines,
  postalCode: text().opt(),
  country: text().opt(),
  /** The server wants to have it, without a value. */
  newBankAccountId: text().key("newBankAccountId").opt(),
  /** Comes from strong access authentication, once the server has demanded it. */
  saa: text().opt(),
}) {}

/** Tells what a payout to a bank account would cost. */
export class WithdrawalForm extends record(
  {
    withdrawalMaxAmount: cents(),
    withdrawalMinAmount: cents(),
    withdrawalTotalAmount: cents(),
    withdrawalNetAmount: cents(),
    eligibleForMultipleInstallments: bool().or(false),
    bankAccount: of(() => BankAccount).opt(),
    withdrawalTotalFee: cents(),
    withdrawalFeeVatAmount: cents(),
    withdrawalFeeCommission: cents(),
    /** The rate is a fraction: 1.5 % are 0.015. */
    withdrawalFeeCommissionRate: real(),
    withdrawalFeeFixed: cents(),
    withdrawalFeeVatRate: real(),
  },
  { equality: "identity" },
) {
  get withdrawalFeeRateFormatted(): string {
    return percentOf(this.withdrawalFeeCommissionRate, 1);
  }

  get withdrawalfeeVatRateFormatted(): string {
    return percentOf(this.withdrawalFeeVatRate, 1);
  }

  get isFeeZero(): boolean {
    return this.withdrawalTotalFee.finalCost === 0;
  }
}

const payout = {
  id: text(),
  status: withdrawalOrderStatus(),
  createdAt: dateTime(),
  isTip: bool(),
};

export class WithdrawalOrder extends record({
  ...payout,
  tag: text().or(""),
  declaredAmount: cents().or(() => MoneyAmount.zero),
}) {}

export class WithdrawalOrderDetails extends record({
  ...payout,
  tag: text().opt(),
  declaredAmount: cents(),
  withdrawnNetAmount: cents().or(() => MoneyAmount.zero),
  chargedFee: cents().or(() => MoneyAmount.zero),
  bankAccount: of(() => BankAccount),
  multipleInstallments: bool(),
  successfulWithdrawalsCount: int(),
  totalWithdrawalsCount: int(),
}) {}

export class WithdrawalListings extends record(
  { withdrawalOrders: readableOnes(() => WithdrawalOrder), paginator: of(() => Paginator) },
  { equality: "identity" },
) {}
