import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { EnsurePaymentProfileLoaded } from "@/app/payment/profile/ensure_payment_profile_loaded";
import { pushAboveHome } from "@/app/routing/app_router";
import { StaysOpen } from "@/app/routing/stays_open";
import { useClosePage } from "@/app/routing/use_page";
import { Provide, provide } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { forbidScreenshots } from "@/platform/error_reporting";
import { BoostAdsPaymentCubit } from "./boost_ads_payment_cubit";
import { BoostOrderSuccessPage } from "./boost_order_success_page";
import { OrderOverview } from "./order_overview";
import type { OrderToPay } from "./order_to_pay";

export function BoostedAdsPaymentPage({ order, isPending }: OrderToPay) {
  useEffect(forbidScreenshots, []);
  return (
    <EnsurePaymentProfileLoaded>
      {(profile) => (
        <Provide
          all={[
            provide(
              BoostAdsPaymentCubit,
              () => new BoostAdsPaymentCubit(order, { hasWallet: profile !== undefined }),
            ),
          ]}
        >
          <Payment isPending={isPending} />
        </Provide>
      )}
    </EnsurePaymentProfileLoaded>
  );
}

function Payment({ isPending }: { isPending: boolean }) {
  const { completedPayment, isPaymentInProgress, order } = useBlocState(BoostAdsPaymentCubit);
  const closePage = useClosePage();
  useBlocListener(
    BoostAdsPaymentCubit,
    (previous, { errorMessage, isOrderCancelled, isOrderGone }) => {
      if (isOrderCancelled) closePage();
      if (isOrderGone && !previous.isOrderGone) {
        pushAboveHome("/boosted_ads", { initialTabIndex: 2 });
        ZarnelSnackbar.info(t("boost_order_not_pending"));
      }
      if (errorMessage) ZarnelSnackbar.error(t(errorMessage));
    },
  );
  return (
    <View style={styles.page}>
      {isPaymentInProgress && <StaysOpen />}
      <ZAppBar
        title={t(completedPayment ? "boost_order_completed" : "ad_boosts_payment")}
        hasBackButton={!completedPayment}
      />
      {completedPayment ? (
        <BoostOrderSuccessPage listings={order.items.map(({ listing }) => listing)} />
      ) : (
        <OrderOverview isPending={isPending} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
});
