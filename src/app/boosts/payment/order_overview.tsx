/*
 * Shows one boost order from top to bottom: its ads, how long the boost lasts, what it costs and
 * how to pay. The order is read once from the payment cubit's state and handed down in parts.
 * Paying gets no props, because it reads the same cubit itself and decides what the payment part
 * looks like.
 */
import { StyleSheet, View } from "react-native";
import { Links } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { AppRouter } from "@/app/routing/app_router";
import type { BoostedAdsOrder } from "@/core/data/models/boosts";
import { locate } from "@/core/locator";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { Divider } from "@/packages/zarnel_ui/divider";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { HorizontalAdsList } from "../selection/horizontal_ads_list";
import { Section } from "../views/section";
import { BoostAdsPaymentCubit } from "./boost_ads_payment_cubit";
import { packageLabel } from "./package_label";
import { Paying } from "./paying";

/**
 * The isPending flag comes from the caller and only adds the warning at the top. It is separate
 * from the order's status, which Paying looks at.
 */
export function OrderOverview({ isPending }: { isPending: boolean }) {
  // The selector narrows the state to the order, since nothing else is drawn here. The flags for
  // loading and paying are read further down.
  const order = useBlocState(BoostAdsPaymentCubit, (state) => state.order);
  return (
    <ScrollPage>
      <View style={styles.content}>
        {isPending && <PendingInfoBlock />}
        <Section title={t("order_items_review")}>
          <ZText>{t("boost_ads_overview.list_title")}</ZText>
          <HorizontalAdsList listings={order.items.map(({ listing }) => listing)} />
        </Section>
        <Section title={t("boost_ads_overview.duration")}>
          <ZText>{packageLabel(order.package)}</ZText>
        </Section>
        <Section title={t("cost_summary")}>
          <Divider />
          <OrderCostBreakdown order={order} />
        </Section>
        <Paying />
      </View>
    </ScrollPage>
  );
}

/**
 * Text and link share one ZText, so that the link flows on within the sentence. The explicit space
 * before it is needed because JSX drops whitespace at a line break.
 */
function PendingInfoBlock() {
  // The base address is looked up on the tap, not while rendering.
  const openContact = () =>
    AppRouter.openInExternalWebView(Links.contactUs(locate("environment").baseurl));
  return (
    <ZarnelCard.warning
      text={
        <ZText>
          {t("boost_payment_page.pending_order_info")} {t("boost_payment_page.for_help")}{" "}
          <LinkTextSpan text={t("boost_payment_page.support")} onTap={openContact} />
        </ZText>
      }
    />
  );
}

/**
 * Each amount is optional. A missing one leaves its row in place with the label on the left and
 * nothing on the right.
 */
function OrderCostBreakdown({ order }: { order: BoostedAdsOrder }) {
  // Despite its name, getFormatedVatRate is read as a plain value and goes uncalled into the text
  // for the VAT row.
  const { cost, vatAmount, totalCost, getFormatedVatRate } = order;
  return (
    <View style={styles.costs}>
      <View style={styles.row}>
        <ZText style={styles.part}>{t("partial_total")}</ZText>
        <ZText style={styles.part}>{cost?.amountInEuroFormatted}</ZText>
      </View>
      <View style={styles.row}>
        <ZText style={styles.part}>
          {t("boost_ads_overview.vat", { args: [getFormatedVatRate] })}
        </ZText>
        <ZText style={styles.part}>{vatAmount?.amountInEuroFormatted}</ZText>
      </View>
      <Divider />
      <View style={styles.row}>
        <ZText type="titleMedium">{t("cost_total")}</ZText>
        <ZText type="titleMedium">{totalCost?.amountInEuroFormatted}</ZText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: 24, padding: 16 },
  costs: { gap: 12, paddingHorizontal: 12 },
  row: { flexDirection: "row", justifyContent: "space-between", gap: 16 },
  part: { color: grey[700] },
});
