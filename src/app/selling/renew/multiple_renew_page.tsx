import { FlatList, StyleSheet, View } from "react-native";
import { confirm } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { push } from "@/app/routing/app_router";
import { useClosePage, useReplacePage } from "@/app/routing/use_page";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { lookupPlural } from "@/packages/localization/localization";
import { Divider } from "@/packages/zarnel_ui/divider";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { ZCheckboxListTile } from "@/packages/zarnel_ui/inputs/checkbox_tiles";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ManageAdsBloc } from "../own_listings/manage_ads_bloc";
import { ExpiringListingTile } from "./expiring_listing_tile";
import { MultipleAdExtendCubit } from "./multiple_ad_extend_cubit";
import { RetainTips } from "./retain_tips";

export function MultipleRenewPage({ redirectedFromAdId }: { redirectedFromAdId?: string }) {
  return (
    <Provide
      all={[
        provide(
          MultipleAdExtendCubit,
          (read) => new MultipleAdExtendCubit(read(ManageAdsBloc), redirectedFromAdId),
        ),
      ]}
    >
      <RenewView />
    </Provide>
  );
}

function RenewView() {
  const cubit = useBloc(MultipleAdExtendCubit);
  const { canSubmitExtend, isExtendInProgress } = useBlocState(MultipleAdExtendCubit);
  const close = useClosePage();
  const replace = useReplacePage();
  useBlocListener(MultipleAdExtendCubit, (_, next) => {
    if (next.error) tellFailure(next.error);
    if (!next.isExtendComplete) return;
    if (next.redirectBackToAd) close();
    else replace("/manage_ads");
    suggestBoosts(t(next.redirectBackToAd ? "ad_renewed" : "multiple_renewal_success"));
  });
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("renew_your_ads")}
      backgroundColor={colors.white}
      label={t("renew")}
      isLoading={isExtendInProgress}
      isDisabled={!canSubmitExtend}
      onPress={() => void cubit.extendAds()}
    >
      <View style={styles.tips}>
        <RetainTips />
      </View>
      <ExpiredAds />
    </ScreenWrapperWithBottomActionButton>
  );
}

const suggestBoosts = (success: string) =>
  confirm({ content: success, confirmLabel: t("boosted_ads"), cancelLabel: t("close") }, () =>
    push("/boosted_ads"),
  );

function ExpiredAds() {
  const cubit = useBloc(MultipleAdExtendCubit);
  const { expiredAds, selectedAds, allAdsSelected, isLoadInProgress } =
    useBlocState(MultipleAdExtendCubit);
  if (isLoadInProgress) return <CentredSpinner />;
  if (!expiredAds) {
    return (
      <View style={styles.centre}>
        <RetryBlock
          message={t("something_went_wrong")}
          onRetry={() => void cubit.getExpiredAds()}
        />
      </View>
    );
  }
  if (expiredAds.length === 0) {
    return (
      <View style={styles.centre}>
        <ZText style={styles.nothing}>{t("no_expiring_ads")}</ZText>
      </View>
    );
  }
  const count = lookupPlural("count_listings", expiredAds.length);
  return (
    <>
      <ZCheckboxListTile
        value={allAdsSelected}
        onChanged={() => cubit.selectAllAds()}
        title={
          <View style={styles.all}>
            <ZText type="bodyLarge">{t("all")}</ZText>
            <ZText type="bodyLarge">{count}</ZText>
          </View>
        }
      />
      <Divider />
      <FlatList
        data={expiredAds}
        keyExtractor={({ listing }) => listing.id}
        renderItem={({ item }) => (
          <ExpiringListingTile
            ad={item}
            isSelected={selectedAds.includes(item.listing.id)}
            onChange={() => cubit.selectAd(item.listing.id)}
          />
        )}
        contentContainerStyle={styles.list}
      />
    </>
  );
}

const styles = StyleSheet.create({
  tips: { paddingTop: 16, paddingBottom: 10 },
  centre: { flex: 1, alignItems: "center", justifyContent: "center", padding: 16 },
  nothing: { textAlign: "center" },
  all: { flexDirection: "row", justifyContent: "space-between", gap: 12 },
  list: { paddingTop: 6 },
});
