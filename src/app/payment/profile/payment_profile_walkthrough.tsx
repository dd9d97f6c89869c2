import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useClosePage } from "@/app/routing/use_page";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { SidewaysSwipe } from "@/packages/zarnel_ui/scrolling/sideways_swipe";
import { grey, primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

const slides = [
  {
    picture: "assets/images/escrow_walkthrough/transaction-transparency.png",
    title: "transactions_transparency",
    description: "transactions_transparency_slide_explanation",
  },
  {
    picture: "assets/images/escrow_walkthrough/buy-via-Zarnel.png",
    title: "buy_from_zarnel",
    description: "guaranteed_transactions_slide_explanation",
  },
  {
    picture: "assets/images/escrow_walkthrough/payment-security.png",
    title: "payment_security",
    description: "payment_security_slide_explanation",
  },
  {
    picture: "assets/images/escrow_walkthrough/shipping-quarantee.png",
    title: "shipping_guarantee",
    description: "shipping_guarantee_slide_explanation",
  },
] as const;

/** Explains protected payments, a slide at a time. Closes with true at its end. */
export function PaymentProfileWalkthrough() {
  const [index, setIndex] = useState(0);
  const closePage = useClosePage();
  const isLast = index === slides.length - 1;
  const { picture, title, description } = slides[index] ?? slides[0];

  const goTo = (next: number) => setIndex(Math.min(slides.length - 1, Math.max(0, next)));

  return (
    <View style={styles.page}>
      <ZAppBar title={t("buy_from_zarnel")} />
      <SidewaysSwipe
        onSwipe={(direction) => goTo(index + (direction === "left" ? 1 : -1))}
        style={styles.body}
      >
        <ScrollView contentContainerStyle={styles.slide}>
          <ZPicture path={picture} height={200} style={styles.picture} />
          <View collapsable={false} aria-live="polite" style={styles.texts}>
            <ZText type="headlineSmall" style={styles.centred}>
              {t(title)}
            </ZText>
            <ZText type="bodyLarge" style={styles.centred}>
              {t(description)}
            </ZText>
          </View>
        </ScrollView>
      </SidewaysSwipe>
      <View style={styles.dots}>
        {slides.map((slide, place) => (
          <View key={slide.title} style={[styles.dot, place === index && styles.activeDot]} />
        ))}
      </View>
      <View style={styles.button}>
        <ZarnelActionButton
          label={t(isLast ? "create_payment_profile" : "next")}
          onPress={() => (isLast ? closePage(true) : goTo(index + 1))}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
  body: { flex: 1 },
  slide: { flexGrow: 1, justifyContent: "center", gap: 32, padding: 24 },
  picture: { alignSelf: "center" },
  texts: { gap: 12 },
  centred: { textAlign: "center" },
  dots: { flexDirection: "row", justifyContent: "center", gap: 6, padding: 16 },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: grey[200] },
  activeDot: { width: 22, backgroundColor: primary.main },
  button: { padding: 16 },
});
