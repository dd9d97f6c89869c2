import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { EscrowInfoModal } from "@/app/payment/escrow_info_modal";
import { UserCard } from "@/app/people/user_card";
import { Maps } from "@/app/places/maps";
import type { CheckoutProduct } from "@/core/data/models/checkout";
import type { User } from "@/core/data/models/user";
import type { TextKey } from "@/packages/localization/localization";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZCard } from "@/packages/zarnel_ui/cards/z_card";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { Divider } from "@/packages/zarnel_ui/divider";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";

export const BinMailableHowItWorks = () => (
  <HowItWorks
    title="buy_from_zarnel_how_it_works"
    steps={[
      ["🔒", "unauthenticated_buy_now_explanation_1"],
      ["📦", "unauthenticated_buy_now_explanation_2"],
      ["💶", "unauthenticated_buy_now_explanation_3"],
    ]}
    isMeeting={false}
  />
);

interface BinMipHowItWorksProps {
  product: CheckoutProduct;
  seller: User;
}

export function BinMipHowItWorks({ product, seller }: BinMipHowItWorksProps) {
  const { regionAddress, coords } = product.place;
  const { lat: latitude, lng: longitude } = coords;
  return (
    <HowItWorks
      title="hand_pickup"
      steps={[
        ["1.", "binmip.instruction_1"],
        ["2.", "binmip.instruction_2"],
        ["3.", "binmip.instruction_3"],
      ]}
      isMeeting
    >
      <Divider />
      <UserCard user={seller} />
      <ZText type="bodyLarge">
        {t("binmip.seller_location")}{" "}
        <ZText type="titleSmall" style={styles.place}>
          {regionAddress}
        </ZText>
      </ZText>
      {(latitude !== 0 || longitude !== 0) && (
        <Maps position={{ latitude, longitude }} title={regionAddress} />
      )}
      <ZarnelCard.info
        text={
          <ZText>
            <ZText type="labelLarge">{t("bin_mip_info_banner.header")}</ZText>
            {`\n${t("bin_mip_info_banner.body")}`}
          </ZText>
        }
      />
    </HowItWorks>
  );
}

interface HowItWorksProps {
  title: TextKey;
  steps: readonly (readonly [bullet: string, text: TextKey])[];
  isMeeting: boolean;
  children?: ReactNode;
}

function HowItWorks({ title, steps, isMeeting, children }: HowItWorksProps) {
  return (
    <ZCard elevation={2} style={styles.card}>
      <ZText role="heading" aria-level={2} type="titleMedium" style={styles.title}>
        {t(title)}
      </ZText>
      <View style={styles.steps}>
        {steps.map(([bullet, text]) => (
          <View key={text} style={styles.step}>
            <ZText aria-hidden type="bodyLarge">
              {bullet}
            </ZText>
            <ZText type="bodyLarge" style={styles.text}>
              {t(text)}
            </ZText>
          </View>
        ))}
        <TextLink
          text={t("learn_more")}
          onTap={() => EscrowInfoModal.show({ isMeeting })}
          alignment="flex-start"
          style={textTheme.bodyLarge}
        />
      </View>
      {children}
    </ZCard>
  );
}

const styles = StyleSheet.create({
  card: { margin: 0, padding: 16, gap: 16 },
  title: { color: colors.darkBlue, fontWeight: "600" },
  steps: { gap: 8 },
  step: { flexDirection: "row", gap: 8 },
  text: { flex: 1 },
  place: { color: grey[800] },
});
