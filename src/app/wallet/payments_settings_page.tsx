import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { EnsurePaymentProfileLoaded } from "@/app/payment/profile/ensure_payment_profile_loaded";
import { useOwnBack } from "@/app/routing/use_page";
import { useTabTravel } from "@/app/routing/use_tab_travel";
import type { PaymentProfile } from "@/core/data/models/payment_profile";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { SidewaysSwipe } from "@/packages/zarnel_ui/scrolling/sideways_swipe";
import { LateView, SideBySide } from "@/packages/zarnel_ui/side_by_side";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { forbidScreenshots } from "@/platform/error_reporting";
import { BankAccountsBody } from "./bank_accounts/bank_accounts_body";
import { CardsBody } from "./cards/cards_body";
import { PaymentProfileBody } from "./identity/payment_profile_body";
import { OverviewBody } from "./overview/overview_body";
import { PaymentsSettingsTabBloc, PaymentsSettingsTabUpdated } from "./payments_settings_tab_bloc";
import { PaymentsSettingsTabs, tabCount } from "./payments_settings_tabs";
import { ReviewsBody } from "./review_requests/reviews_body";
import { TransactionsBody } from "./transactions/transactions_body";

export function PaymentsSettingsPage({ tabIndex = 0 }: { tabIndex?: number }) {
  useEffect(forbidScreenshots, []);
  const initial = Math.min(tabIndex, tabCount - 1);
  return (
    <EnsurePaymentProfileLoaded createProfileIfMissing showWalkthrough>
      {(profile) =>
        profile && (
          <Provide
            all={[provide(PaymentsSettingsTabBloc, () => new PaymentsSettingsTabBloc(initial))]}
          >
            <PaymentsSettings profile={profile} />
          </Provide>
        )
      }
    </EnsurePaymentProfileLoaded>
  );
}

function PaymentsSettings({ profile }: { profile: PaymentProfile }) {
  const bloc = useBloc(PaymentsSettingsTabBloc);
  const tab = useBlocState(bloc);
  const { select, goBack } = useTabTravel({
    tab,
    show: (index) => bloc.add(new PaymentsSettingsTabUpdated(index)),
    count: tabCount,
    argument: "tabIndex",
  });
  useOwnBack(goBack);

  return (
    <View style={styles.page}>
      <ZAppBar
        title={t("transactions")}
        bottom={<PaymentsSettingsTabs selected={tab} onSelect={select} />}
      />
      <SidewaysSwipe
        onSwipe={(direction) => select(direction === "left" ? tab + 1 : tab - 1)}
        style={styles.tabs}
      >
        <SideBySide shown={tab}>
          <LateView isShown={tab === 0}>{<OverviewBody />}</LateView>
          <LateView isShown={tab === 1}>{<TransactionsBody />}</LateView>
          <LateView isShown={tab === 2}>{<ReviewsBody />}</LateView>
          <LateView isShown={tab === 3}>{<PaymentProfileBody profile={profile} />}</LateView>
          {/* These are loaded anew each time, since cards are saved while paying, and accounts while withdrawing. */}
          {tab === 4 && <CardsBody />}
          {tab === 5 && <BankAccountsBody />}
        </SideBySide>
      </SidewaysSwipe>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
  tabs: { flex: 1 },
});
