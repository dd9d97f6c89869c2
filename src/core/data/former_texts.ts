import { personal, unfinished } from "@/platform/personal";
import { openTextStore } from "@/platform/preferences";

const personalKeys = [
  ...["user_record", "fcm_token", "fcm_token_touched_at", "adyen_verification_time"],
  ...["last_queries", "favorite_categories", "new_created_product"],
];
const unfinishedKeys = [
  ...["SellStepperBloc", "SellStepperBloc.edited", "RestorableSellFlowBloc", "BundleManagerCubit"],
];

/** Earlier versions kept what is a person's among what is the phone's. */
export function takeOverFormerTexts(): void {
  for (const [former, keys, store] of [
    [openTextStore("preferences"), personalKeys, personal],
    [openTextStore("hydrated_box"), unfinishedKeys, unfinished],
  ] as const) {
    for (const key of keys) {
      const text = former.read(key);
      if (text === undefined) continue;
      void store.write(key, text);
      former.delete(key);
    }
  }
}
