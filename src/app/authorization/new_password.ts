import { once } from "@/core/containers/once";
import type { Repository } from "@/core/data/repository/repository";

/** Signs in with a new password, after `set` has had the server take it, which it does once. */
export function signsInWithNewPassword(
  repository: Pick<Repository, "authenticate" | "tryPassword">,
) {
  /** Signing in may be refused although the server has taken the password, as after too many tries. */
  let taken: string | undefined;
  return once(
    async (email: string, password: string, set: () => Promise<void>) => {
      if (taken !== password) await set();
      taken = password;
      return repository.authenticate(password, email);
    },
    async (email, password) => {
      const answer = await repository.tryPassword(password, email);
      return answer && { answer };
    },
  );
}
