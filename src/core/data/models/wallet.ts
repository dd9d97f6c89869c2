import { bool } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { cents } from "./money_amount";

export class Wallet extends record({
  balance: cents(),
  withdrawalMinAmount: cents().opt(),
  withdrawalInProgress: bool().key("batch_pay_out_in_progress", "withdrawal_in_progress").or(false),
}) {}
