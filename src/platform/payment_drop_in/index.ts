import { developerChoices, noteRequest } from "../developer_choices";
import { type DropInOptions, dropInMessage, postToMarketplace } from "./drop_in_message";

/**
 * Opens the payment provider's own sheet, where the buyer pays by card. Gives its result code: only
 * "Authorised" means paid. Fails with a `PlatformException` when the sheet can't do its work.
 */
export async function openDropIn(options: DropInOptions): Promise<string> {
  const { amount, currency, lineItem, baseUrl, headers } = dropInMessage(options);
  noteRequest("payment_drop_in", { amount, currency, lineItem });
  const resultCode = developerChoices().payment;
  await postToMarketplace({ baseUrl, headers }, "payments", { resultCode });
  return resultCode;
}
