/*
 * Puts advice in front of the form for writing to a seller. Whoever was no buyer when this mounted
 * must tick the checkbox and press the button before the children appear; a buyer gets them at
 * once. The tick is kept in Advice and the decision to go on in BuyerOnBoarding, both only as
 * component state, so the next opening starts again from the user's isBuyer.
 */
import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Links } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { AppRouter } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { locate } from "@/core/locator";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { ZCheckboxListTile } from "@/packages/zarnel_ui/inputs/checkbox_tiles";
import { ZarnelBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_bottom_sheet";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

/**
 * Each pair is an icon and a translation key. The key also serves as the React key of its row, so
 * it must not occur twice.
 */
const advice = [
  [icons.chat, "buyer_onboarding.info_list.item_1"],
  [icons.protectedPayment, "buyer_onboarding.info_list.item_2"],
  [icons.parcel, "buyer_onboarding.info_list.item_3"],
] as const;

/** Whoever never wrote to a seller reads first how to deal safely. */
export function BuyerOnBoarding({ children }: { children: ReactNode }) {
  // Without a signed-in user this is false, and the advice is shown.
  const isBuyer = useBlocState(AuthenticationBloc, ({ user }) => user?.isBuyer ?? false);
  // useState keeps the value of the first render. If the session's user changes while the sheet is
  // open, neither the advice nor a half-written question is swapped out under the person's hands.
  const [wasBuyer] = useState(isBuyer);
  const [goToChat, setGoToChat] = useState(false);
  // The children aren't mounted until this lets them through, so the contact form doesn't create
  // its bloc, which fetches conversations on construction, while the advice is still being read.
  return wasBuyer || goToChat ? children : <Advice onProceed={() => setGoToChat(true)} />;
}

function Advice({ onProceed }: { onProceed: () => void }) {
  // Starts unticked on each mount, and the button below stays disabled until it is ticked.
  // Unticking disables it again.
  const [areTermsAccepted, setTermsAccepted] = useState(false);
  const { supportMainPage, baseurl } = locate("environment");
  return (
    <>
      <ZarnelBottomSheet title={t("buyer_onboarding.appbar_title")}>
        <View style={styles.body}>
          <ZText type="bodyLarge" style={styles.title}>
            {t("buyer_onboarding.title")}
          </ZText>
          {advice.map(([icon, text]) => (
            <View key={text} style={styles.item}>
              <ZIcon icon={icon} size={18} color={grey[700]} />
              <ZText style={styles.itemText}>{t(text)}</ZText>
            </View>
          ))}
          <ZCheckboxListTile
            value={areTermsAccepted}
            onChanged={setTermsAccepted}
            title={
              <ZText type="bodyLarge" style={styles.terms}>
                {t("buyer_onboarding.i_have_read_the_above")}
              </ZText>
            }
          />
          <ZText type="bodySmall" style={styles.footer}>
            <ZText style={styles.question}>{t("buyer_onboarding.footer.questions")}</ZText>{" "}
            <LinkTextSpan
              text={t("buyer_onboarding.footer.read_faq")}
              onTap={() => AppRouter.openInExternalWebView(supportMainPage)}
            />{" "}
            {t("buyer_onboarding.footer.or")}{" "}
            <LinkTextSpan
              text={t("buyer_onboarding.footer.contact_support")}
              onTap={() => AppRouter.openInExternalWebView(Links.contactUs(baseurl))}
            />
          </ZText>
        </View>
      </ZarnelBottomSheet>
      <ZarnelBottomButton
        label={t("buyer_onboarding.proceed_to_chat")}
        isDisabled={!areTermsAccepted}
        onPress={onProceed}
      />
    </>
  );
}

/**
 * flex: 1 on itemText gives the text the width left beside the icon, so that long advice wraps
 * instead of running out of the row.
 */
const styles = StyleSheet.create({
  body: { gap: 16, paddingHorizontal: 20, paddingVertical: 16 },
  title: { fontWeight: "500" },
  item: { flexDirection: "row", gap: 14 },
  itemText: { flex: 1, color: grey[700] },
  terms: { color: grey[700] },
  footer: { color: grey[700] },
  question: { fontWeight: "700" },
});
