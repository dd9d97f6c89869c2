import type { FastifyRequest } from "fastify";
import { isActive } from "../world/orders.ts";
import { runningPayout, smallestPayout } from "../world/wallets.ts";
import { euros } from "./amounts.ts";
import { signedIn } from "./caller.ts";
import type { Text } from "./language.ts";
import { Refusal } from "./refusal.ts";

/** With an account nobody loses a deal, nor money that could still be withdrawn. */
export function requireNothingOpen(request: FastifyRequest) {
  const { world } = request.server;
  const person = signedIn(request);
  const { balance } = world.wallets.of(person);
  // An order may still bring money, and so may a withdrawal that the bank refuses.
  if (world.orders.of(person).some(isActive)) throw notSettled(orderIsActive);
  if (runningPayout(world, person)) throw notSettled(moneyIsOnItsWay);
  if (balance >= smallestPayout) throw notSettled(moneyIsLeft(euros(balance)));
}

const notSettled = (text: Text) => new Refusal(409, "account_not_settled", text);

const orderIsActive: Text = {
  en: "You have an order under way. You can delete your account once it is complete.",
  el: "Έχετε μια παραγγελία σε εξέλιξη. Μπορείτε να διαγράψετε τον λογαριασμό σας μόλις ολοκληρωθεί.",
  bg: "Имате незавършена поръчка. Можете да изтриете профила си, след като тя приключи.",
};

const moneyIsOnItsWay: Text = {
  en: "A withdrawal is on its way to your bank. You can delete your account once it is complete.",
  el: "Μια ανάληψή σας είναι καθ’ οδόν. Μπορείτε να διαγράψετε τον λογαριασμό σας μόλις ολοκληρωθεί.",
  bg: "Имате теглене, което още не е приключило. Можете да изтриете профила си след това.",
};

const moneyIsLeft = (amount: string): Text => ({
  en: `There is still ${amount} in your wallet. Withdraw it before you delete your account.`,
  el: `Έχετε ακόμα ${amount} στο πορτοφόλι σας. Κάντε ανάληψη πριν διαγράψετε τον λογαριασμό σας.`,
  bg: `В портфейла ви все още има ${amount}. Изтеглете ги, преди да изтриете профила си.`,
});
