import { once } from "@/core/containers/once";
import type { Repository } from "@/core/data/repository/repository";

/** Signs in with a new password, after `set` has had the server take it, which it does once. */
export const signsInWithNewPassword = (
  repository: Pick<Repository, "authenticate" | "tryPassword">,
) =>
  once(
    async (email: string, password: string, set: () => Promise<void>) => {
      await set();
      return repository.authenticate(password, email);
    },
    async (email, password) => {
      const answer = await repository.tryPassword(password, email);
      return answer && { answer };
    },
  );
