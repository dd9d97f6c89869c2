import { bool, int, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import type { SaaRequiredException } from "@/packages/zarnel_api/api_exception";
import { User } from "./user";

/** What both ways to sign in answer. */
export class Login extends record(
  { accessToken: text().opt() },
  {
    checked: {
      tokenType: text().opt(),
      refreshToken: text().opt(),
      expiresIn: int().opt(),
    },
  },
) {}

/** Whether an e-mail address has an account; without one, the token leads through registration. */
export class GatewayRedirect extends record(
  { userExists: bool().or(false), token: text().opt(), user: of(() => User).opt() },
  { equality: "identity" },
) {}

/**
 * What an action needs before it may be repeated. Each demand is a new one, even when it looks like
 * the last.
 */
export class SaaDetails {
  constructor(
    readonly actionChecksum: string,
    readonly isTwoFactorSetupRequired: boolean,
  ) {}

  static fromException(exception: SaaRequiredException): SaaDetails {
    return new SaaDetails(exception.actionChecksum, exception.isSetupAndSaaRequiredError);
  }
}
