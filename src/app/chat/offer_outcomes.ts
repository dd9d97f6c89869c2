import { MessageType, type OfferOutcomeType } from "@/core/data/models/message_type";
import type { TextKey } from "@/packages/localization/localization";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";

interface OfferOutcome {
  readonly text: TextKey;
  readonly icon: number;
  readonly color: string;
}

const over = { icon: icons.cross, color: colors.error };

/** What is said of an offer that was answered, withdrawn or is over. */
export const offerOutcomes: Readonly<Record<OfferOutcomeType, OfferOutcome>> = {
  [MessageType.bidAccepted]: {
    text: "bid_accepted_text",
    icon: icons.offerAccepted,
    color: grey.main,
  },
  [MessageType.bidRejected]: { ...over, text: "bid_rejected_text" },
  [MessageType.bidCancelled]: { ...over, text: "bid_cancelled_text" },
  [MessageType.bidExpired]: { ...over, text: "bid_expired_text" },
};
