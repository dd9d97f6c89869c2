import { oneOf } from "@/packages/record/kinds";

export const DepositStatus = {
  unsuccessful: "Unsuccessful",
  pending: "Pending",
  successful: "Successful",
} as const;
export type DepositStatus = (typeof DepositStatus)[keyof typeof DepositStatus];

export const WithdrawalOrderStatus = {
  unsuccessful: "unsuccessful",
  inProgress: "in_progress",
  semisuccessful: "semisuccessful",
  successful: "successful",
} as const;
export type WithdrawalOrderStatus =
  (typeof WithdrawalOrderStatus)[keyof typeof WithdrawalOrderStatus];

/** Tells how far the check of a user's identity documents is. */
export const KYCStatus = {
  validated: "kyc_doc_validated",
  noKycDocExists: "no_kyc_doc_exists",
  notValidated: "kyc_doc_not_validated",
  pending: "kyc_doc_pending_validation",
} as const;
export type KYCStatus = (typeof KYCStatus)[keyof typeof KYCStatus];

export const depositStatus = () => oneOf(Object.values(DepositStatus), { ignoreCase: true });
export const withdrawalOrderStatus = () =>
  oneOf(Object.values(WithdrawalOrderStatus), { ignoreCase: true });
export const kycStatus = () => oneOf(Object.values(KYCStatus), { ignoreCase: true });
