import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { PriceInputfield } from "@/packages/zarnel_ui/inputs/price_input_field";
import { priceInputFormatter } from "@/packages/zarnel_ui/inputs/price_input_formatter";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import type { OfferActionsCubit } from "./offer_actions_cubit";

/** The sheet is as high as what it shows. */
const modalSheetWrapper = (build: () => ReactNode) =>
  showZarnelModalBottomSheet(build, { isScrollControlled: true, style: styles.sheet });

/** Does it only after a "yes". */
export const askAboutOffer = (question: string, onConfirm: () => void) =>
  modalSheetWrapper(() => <VerificationModalChild question={question} onConfirm={onConfirm} />);

export const showCounterOffer = (offer: OfferActionsCubit) =>
  modalSheetWrapper(() => <CounterOffer offer={offer} />);

interface VerificationModalChildProps {
  question: string;
  onConfirm: () => void;
}

function VerificationModalChild({ question, onConfirm }: VerificationModalChildProps) {
  const close = useCloseOverlay();
  const confirm = () => {
    onConfirm();
    close();
  };
  return (
    <View style={styles.question}>
      <ZText {...useOverlayTitle()} type="titleMedium" style={styles.title}>
        {question}
      </ZText>
      <View style={styles.answers}>
        <Tappable onPress={() => close()} style={styles.answer}>
          <ZText type="titleMedium">{t("no")}</ZText>
        </Tappable>
        <Tappable onPress={confirm} style={styles.answer}>
          <ZText type="titleMedium" style={styles.yes}>
            {t("yes")}
          </ZText>
        </Tappable>
      </View>
    </View>
  );
}

/** What was typed is still there when the marketplace refused the price. */
function CounterOffer({ offer }: { offer: OfferActionsCubit }) {
  const close = useCloseOverlay();
  const { finalCost, amountInEuroFormattedWithoutEuro } = useBlocState(
    offer,
    (state) => state.bidAmount,
  );
  const send = () => {
    void offer.counterOfferBid();
    close();
  };
  return (
    <>
      <View style={styles.counterOffer}>
        <ZText {...useOverlayTitle()} type="titleMedium" style={styles.title}>
          {t("counteroffer")}
        </ZText>
        <PriceInputfield
          caption={`${t("counteroffer_amount")}:`}
          initialText={finalCost > 0 ? amountInEuroFormattedWithoutEuro : ""}
          autofocus
          inputFormatters={[priceInputFormatter]}
          onChange={(text) => offer.updateBidAmount(text)}
        />
      </View>
      <ZarnelBottomButton
        label={t("make_a_counter_offer")}
        isDisabled={finalCost === 0}
        onPress={send}
      />
    </>
  );
}

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: 15, borderTopRightRadius: 15 },
  question: { gap: 16, padding: 16 },
  title: { fontWeight: "500" },
  answers: { flexDirection: "row", justifyContent: "flex-end", gap: 8 },
  answer: { minHeight: 44, justifyContent: "center", paddingHorizontal: 16, borderRadius: 4 },
  yes: { color: zarnelColorsPalette.secondary },
  counterOffer: { gap: 16, paddingHorizontal: 16, paddingVertical: 20 },
});
