import { createHmac, randomUUID } from "node:crypto";

/** The secret is the same for every run, so that a restart of the marketplace signs nobody out. */
const secret = "development";

const sign = (claim: string) => createHmac("sha256", secret).update(claim).digest("hex");

/** Tokens that say by themselves whose they are, until they are withdrawn. */
export class AccessTokens {
  private readonly withdrawn = new Set<string>();

  issue(personId: string): string {
    const claim = `${personId}.${randomUUID()}`;
    return `${claim}.${sign(claim)}`;
  }

  holderOf(token: string): string | undefined {
    const [personId, nonce, signature] = token.split(".");
    const isGood = signature === sign(`${personId}.${nonce}`) && !this.withdrawn.has(token);
    return isGood ? personId : undefined;
  }

  withdraw(token: string) {
    this.withdrawn.add(token);
  }
}
