import { StyleSheet } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import type { Product } from "@/core/data/models/product";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** Only a listing that others see can be boosted, and only once. */
export function BoostAdButton({ product }: { product: Product }) {
  const { id, boosted, statusDetails } = product;
  const isPublished = statusDetails?.status === "published";
  return (
    <>
      <ZarnelActionButton
        label={t(boosted ? "ad_is_boosted" : "boost_your_ad")}
        icon={icons.boost}
        iconSize={20}
        iconColor={isPublished && boosted ? grey.main : colors.white}
        disabledBackgroundColor={boosted ? colors.secondaryLight : undefined}
        isDisabled={boosted || !isPublished}
        onPress={() => push("/boost_ad", { adId: id })}
      />
      <ZText style={styles.explanation}>
        {`${t(boosted ? "boosted_ad_explanation" : "boost_ad_explanation")} `}
        <LinkTextSpan text={t("learn_more")} onTap={openHelp} style={styles.link} />
      </ZText>
    </>
  );
}

const openHelp = () => openArticle(Links.boostAds);

const styles = StyleSheet.create({
  explanation: { color: grey[700] },
  link: { fontWeight: "700" },
});
