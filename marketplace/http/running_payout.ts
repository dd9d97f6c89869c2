import { Refusal } from "./refusal.ts";

/** As long as a payout is under way, nothing else leaves the wallet. */
export const payoutIsRunning = (orderId: string) =>
  new Refusal(
    422,
    "withdrawal_in_progress",
    {
      en: "Wait until your withdrawal is complete",
      el: "Περιμένετε να ολοκληρωθεί η ανάληψή σας",
      bg: "Изчакайте тегленето ви да приключи",
    },
    { order: { id: orderId } },
  );
