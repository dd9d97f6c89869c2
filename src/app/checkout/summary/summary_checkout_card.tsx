import { Keyboard, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { BundleItemsIcon } from "@/app/listings/bundle_items_icon";
import { EscrowInfoModal } from "@/app/payment/escrow_info_modal";
import type { PriceDetails } from "@/core/data/models/price_details";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { CardSection } from "@/packages/zarnel_ui/cards/card_section";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import type { OrderCosts } from "../order_costs";
import { CostRow, PaymentCostDetails } from "./payment_cost_details";

interface Props {
  title: string;
  imageUrl: string;
  itemsCount?: number;
  /** The listing's price. Where the buyer pays another one, it is shown, too. */
  priceDetails?: PriceDetails;
  costs: OrderCosts;
  isMeeting: boolean;
  isBuyable?: boolean;
  isSubmitting?: boolean;
  onPay: () => void;
}

/** Its button pays. */
export function SummaryCheckoutCard({
  title,
  imageUrl,
  itemsCount = 1,
  priceDetails,
  costs,
  isMeeting,
  isBuyable = true,
  isSubmitting = false,
  onPay,
}: Props) {
  const { purchaseAmount, totalCostWalletCovered: fromWallet, totalCostCardCovered: rest } = costs;
  const hasOtherPrice = priceDetails?.amount !== purchaseAmount.finalCost / 100;
  const pay = () => {
    Keyboard.dismiss();
    onPay();
  };
  return (
    <CardSection title={t("order_summary")}>
      <View style={styles.body}>
        <View style={styles.product}>
          <View style={styles.picture}>
            <BundleItemsIcon imageUrl={imageUrl} itemsCount={itemsCount} countFontSize={18} />
          </View>
          <ZText type="titleSmall" numberOfLines={2} style={styles.title}>
            {title}
          </ZText>
        </View>
        <Divider />
        <PaymentCostDetails
          costs={costs}
          previousPrice={hasOtherPrice ? priceDetails?.formatted : undefined}
          isMeeting={isMeeting}
          // While the seller is away, the total counts it as well.
          hasShipping={isBuyable || costs.shippingCost.finalCost !== 0}
        />
        {fromWallet.finalCost !== 0 && (
          <>
            <Divider />
            <View style={styles.wallet}>
              <View style={styles.walletIcon}>
                <ZIcon icon={icons.protectedPayment} size={16} color={colors.secondary} />
              </View>
              <View style={styles.title}>
                <CostRow
                  label={t("zarnel_wallet")}
                  value={`- ${fromWallet.amountInEuroFormatted}`}
                />
              </View>
            </View>
            <Divider />
            <CostRow label={t("total_to_be_paid")} value={rest.amountInEuroFormatted} isTotal />
          </>
        )}
        <BuyerProtection isMeeting={isMeeting} />
        <ZarnelActionButton
          label={
            rest.finalCost === 0
              ? t("wallet.complete_transaction")
              : t("pay_with", { args: [rest.amountInEuroFormatted] })
          }
          icon={icons.protectedPayment}
          isLoading={isSubmitting}
          isDisabled={!isBuyable}
          onPress={pay}
        />
        <View style={styles.safe}>
          <ZIcon icon={icons.lock} size={12} color={grey[700]} />
          <ZText type="bodySmall" style={styles.safeText}>
            {t("this_transaction_is_safe")}
          </ZText>
        </View>
      </View>
    </CardSection>
  );
}

function BuyerProtection({ isMeeting }: Pick<Props, "isMeeting">) {
  return (
    <View style={styles.protection}>
      <ZPicture path="assets/images/vip/buyer-protection-block.svg" width={64} />
      <View style={styles.title}>
        <ZText type="titleSmall">{t("free_buyer_protection")}</ZText>
        <ZText>
          {t("buy_it_now_explanation")}{" "}
          <LinkTextSpan text={t("learn_more")} onTap={() => EscrowInfoModal.show({ isMeeting })} />
        </ZText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 16, padding: 16 },
  product: { flexDirection: "row", alignItems: "center", gap: 12 },
  picture: { width: 56, height: 56 },
  title: { flex: 1 },
  wallet: { flexDirection: "row", alignItems: "center", gap: 10 },
  walletIcon: { padding: 4, borderWidth: 1, borderColor: colors.border, borderRadius: 4 },
  protection: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    padding: 12,
    borderRadius: 6,
    backgroundColor: colors.blueTint,
  },
  safe: { flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 6 },
  safeText: { flexShrink: 1, color: grey[700] },
});
