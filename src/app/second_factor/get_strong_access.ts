import type { SaaDetails } from "@/core/data/models/authentication";
import { StrongAccessAuthentication } from "./strong_access_authentication";
import { TwoFactorAuthenticationSetup } from "./two_factor_authentication_setup";

/**
 * Lets people prove that a guarded action is theirs, in the way that the server demanded. Gives the token
 * with which the action is repeated, or nothing when they thought better of it.
 */
export async function getStrongAccess({
  actionChecksum,
  isTwoFactorSetupRequired,
}: SaaDetails): Promise<string | undefined> {
  const proof = isTwoFactorSetupRequired
    ? TwoFactorAuthenticationSetup
    : StrongAccessAuthentication;
  return (await proof.show(actionChecksum))?.saa;
}
