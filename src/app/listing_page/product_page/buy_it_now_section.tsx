import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { EscrowInfoModal } from "@/app/payment/escrow_info_modal";
import type { AdCosts } from "@/core/data/models/ad_costs";
import type { Product } from "@/core/data/models/product";
import { countryOf } from "@/core/environment/country_option";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { ImageAssets } from "@/packages/zarnel_ui/image_assets";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PriceDetailsTile } from "./price_details_tile";
import { SectionDivider } from "./section_divider";
import { useBuyItNow } from "./use_buy_it_now";

export function BuyItNowSection({ product }: { product: Product }) {
  const buy = useBuyItNow(product);
  const { orderCosts: costs, priceDetails, canMail } = product;
  if (!costs) return null;
  const { purchaseAmount, serviceFee, totalCost } = costs;
  const hasOtherPrice = priceDetails?.amount !== purchaseAmount.finalCost / 100;
  return (
    <View style={styles.section}>
      <ZText role="heading" aria-level={2} type="titleMedium">
        {t("buy_from_zarnel")}
      </ZText>
      <PriceDetailsTile
        icon="assets/images/vip/item-icon.svg"
        title={t("price")}
        amount={purchaseAmount}
        previousPrice={hasOtherPrice ? priceDetails?.formatted : undefined}
      />
      {!costs.hasZarnelNoCourier && (
        <>
          <Divider />
          <DeliveryOptions product={product} costs={costs} />
        </>
      )}
      <Divider />
      <PriceDetailsTile
        icon="assets/images/escrow-icon.svg"
        title={t("buyer_protection")}
        amount={serviceFee}
      >
        <ZText type="bodySmall" style={styles.explanation}>
          {t("buy_it_now_explanation")}{" "}
          <LinkTextSpan
            text={t("learn_more")}
            onTap={() => EscrowInfoModal.show({ isMeeting: !canMail })}
            style={[textTheme.bodySmall, styles.link]}
          />
        </ZText>
      </PriceDetailsTile>
      <ZarnelActionButton
        label={t("buy_it_now_with", { args: [totalCost.amountInEuroFormatted] })}
        icon={icons.protectedPayment}
        onPress={buy}
      />
      <SectionDivider />
    </View>
  );
}

const logosWithoutBackground = ["elta-post", "cyprus-post", "speedy", "geniki-taxydromiki"];

function DeliveryOptions({ product, costs }: { product: Product; costs: AdCosts }) {
  const { shippingCost, couriersCosts, deliveryToCountry } = costs;
  if (!product.canMail) {
    const place = product.place?.regionAddress;
    return (
      <PriceDetailsTile
        icon="assets/images/vip/meet-in-person-icon.svg"
        title={t("hand_pickup")}
        subtitle={place && t("item_picked_at", { args: [place] })}
        amount={shippingCost}
        isMuted
      />
    );
  }
  const [first] = couriersCosts;
  if (!first) return null;
  const country = countryOf(deliveryToCountry);
  const names = couriersCosts.map(({ name }) => name).filter(Boolean);
  const isAlone = product.isSingleDeliveryOption;
  const title = isAlone
    ? "vip_single_courier_shipping_costs"
    : "vip_multiple_courier_shipping_costs";
  return (
    <PriceDetailsTile
      icon={
        isAlone && logosWithoutBackground.includes(first.slug)
          ? ImageAssets.getCourierLogoNoBg(first.slug)
          : "assets/images/courier_logos/shipping-cost-icon.svg"
      }
      title={t(title, { args: [country ? t(`${country}_accusative`) : deliveryToCountry] })}
      subtitle={names.length > 0 ? `${t("delivered_by")} ${names.join(` ${t("or")} `)}` : undefined}
      amount={shippingCost}
    />
  );
}

const styles = StyleSheet.create({
  section: { gap: 16 },
  explanation: { color: grey[700] },
  link: { fontWeight: "700" },
});
