import { useCallback } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { BoostableListing } from "@/app/listings/boostable_listing";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshIndicators } from "@/app/session/authentication_event";
import { UndecidedFailure } from "@/core/containers/once";
import type { Listing } from "@/core/data/models/listing";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { byItself } from "@/packages/zarnel_ui/feedback/next_try";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { icons } from "@/packages/zarnel_ui/icons";
import { DoubleTapShield } from "@/packages/zarnel_ui/overlays/double_tap_shield";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { linearGradients } from "@/packages/zarnel_ui/tokens/gradients";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BoostOrderSuccessPage } from "../payment/boost_order_success_page";
import { BoostableAds } from "../selection/boostable_ads";
import { BoostAdsSpecialsCubit } from "./boost_ads_specials_cubit";
import { FreeBoostQuestion } from "./free_boost_question";

export function BoostAdsSpecialsTab() {
  const cubit = useBloc(BoostAdsSpecialsCubit);
  const authentication = useBloc(AuthenticationBloc);
  const { isLoading, loadError, isBoosting, inBoostMode, boosted, freeBoost } = useBlocState(cubit);
  useBlocListener(cubit, (previous, next) => {
    if (next.boosted && !previous.boosted) authentication.add(new RefreshIndicators());
    if (next.error) {
      const isUndecided = next.error instanceof UndecidedFailure;
      ZarnelSnackbar.error(t(isUndecided ? next.error.message : "order_unexpected_error_occured"));
      // The free boost may be used up all the same.
      void cubit.fetchFreeBoosts();
      authentication.add(new RefreshIndicators());
    }
  });

  if (isBoosting || isLoading) return <CentredSpinner />;
  if (inBoostMode) return <Ads />;
  if (boosted) return <BoostOrderSuccessPage listings={[boosted]} canPop />;
  if (loadError) return <RetryBlock message={loadError.message} onRetry={byItself} />;
  return (
    <ScrollPage>
      <View style={styles.content}>
        <SpecialsBanner isEligible={freeBoost !== undefined} />
        {freeBoost ? (
          <>
            <ZText role="heading" aria-level={2} type="titleMedium">
              {t("specials.eligible.text.title")}
            </ZText>
            <ZText>{t("specials.eligible.text.subtitle")}</ZText>
            <PrimaryButton.filled
              isFullWidth
              label={t("specials.eligible.cta")}
              icon={icons.boost}
              onPress={() => cubit.enterBoostMode()}
            />
          </>
        ) : (
          <ZText>{t("specials.not_eligible.subtitle")}</ZText>
        )}
      </View>
    </ScrollPage>
  );
}

function SpecialsBanner({ isEligible }: { isEligible: boolean }) {
  return (
    <View style={[styles.banner, linearGradients.pinkYellow]}>
      <ZText style={styles.bannerText}>
        {t(isEligible ? "specials.eligible.title" : "specials.not_eligible.title")}
      </ZText>
    </View>
  );
}

function Ads() {
  const cubit = useBloc(BoostAdsSpecialsCubit);
  const renderCard = useCallback(
    (listing: Listing) => {
      const ask = async () => {
        const isSure = await showZarnelModalBottomSheet(() => <FreeBoostQuestion />, {
          enableDrag: false,
        }).result;
        if (isSure === true && !cubit.isClosed) void cubit.activateFreePromo(listing);
      };
      return <BoostableListing listing={listing} onBoost={ask} />;
    },
    [cubit],
  );
  return (
    <View style={styles.ads}>
      <BoostableAds flavor="boostable" renderCard={renderCard} />
      <SpecialsBanner isEligible />
      <DoubleTapShield />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: 12, paddingVertical: 16 },
  banner: {
    minHeight: 45,
    justifyContent: "center",
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 4,
  },
  bannerText: { fontWeight: "700", textAlign: "center" },
  ads: { flex: 1 },
});
