import type { FastifyRequest } from "fastify";
import { fieldsOf } from "./input.ts";
import { invalid } from "./refusal.ts";

export const euros = (cents: number) => `€ ${(cents / 100).toFixed(2).replace(".", ",")}`;

/** The cents under "amount" of a form, refused when they are fewer or more than allowed. */
export function amountOf(request: FastifyRequest, least: number, most = Infinity): number {
  const amount = Number(fieldsOf(request).amount);
  if (!Number.isInteger(amount) || amount < least) {
    throw invalid({
      amount: {
        en: `The smallest amount is ${euros(least)}`,
        el: `Το μικρότερο ποσό είναι ${euros(least)}`,
        bg: `Най-малката сума е ${euros(least)}`,
      },
    });
  }
  if (amount <= most) return amount;
  throw invalid({
    amount: {
      en: `Your balance is ${euros(most)}`,
      el: `Το υπόλοιπό σας είναι ${euros(most)}`,
      bg: `Наличността ви е ${euros(most)}`,
    },
  });
}
