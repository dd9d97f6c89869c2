import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { push } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BoostAdPriceOptions } from "../packages/boost_ad_price_options";
import { BoostIntro } from "../packages/boost_intro";
import { BoostPackageSelectionCubit } from "../packages/boost_package_selection_cubit";
import { SpecialPromoCard } from "../packages/special_promo_card";
import { BoostAdCubit } from "./boost_ad_cubit";

interface BoostAdProps {
  adId: string;
  /** The listing was published just now. */
  afterPosting?: boolean;
}

export function BoostAd(props: BoostAdProps) {
  return (
    <Provide
      all={[
        provide(BoostPackageSelectionCubit, () => new BoostPackageSelectionCubit()),
        provide(BoostAdCubit, () => new BoostAdCubit(props.adId)),
      ]}
    >
      <BoostAdBody {...props} />
    </Provide>
  );
}

function BoostAdBody({ adId, afterPosting = false }: BoostAdProps) {
  const cubit = useBloc(BoostAdCubit);
  const isSubmitting = useBlocState(cubit, (state) => state.isSubmitting);
  const { isInitializing, error, selectedBoostPackage, availableAdBoostPromo } = useBlocState(
    BoostPackageSelectionCubit,
  );
  const packageType = selectedBoostPackage?.packageType;

  useBlocListener(BoostPackageSelectionCubit, (previous, next) => {
    if (next.error && !previous.error) ZarnelSnackbar.error(t(next.error.message));
  });
  useBlocListener(cubit, (_, { nextStep, storeBoostErrors }) => {
    if (storeBoostErrors) tellFailure(storeBoostErrors);
    if (nextStep === "overview" && packageType) {
      push("/boost_ads_overview_page", { boostable_ads: [adId], selected_package: packageType });
    } else if (nextStep && nextStep !== "overview") push("/boosted_ads_payment", nextStep);
  });

  return (
    <ScreenWrapperWithBottomActionButton
      title={t(afterPosting ? "boost_page.app_bar_title_syi" : "boost_page.app_bar_title_other")}
      backgroundColor={zarnelColorsPalette.white}
      label={t("boost_page.cta.button_text")}
      isLoading={isSubmitting}
      isDisabled={isInitializing || error !== undefined || !packageType}
      onPress={() => packageType && void cubit.goToBoostCheckout(packageType)}
    >
      <ScrollPage>
        <View style={styles.content}>
          {afterPosting ? (
            <BoostIntro title={t("boost_page.intro.title_syi")} hasPicture={false}>
              <ZText type="titleSmall">{t("boost_page.intro.subtitle")}</ZText>
              <ZText>{t("boost_page.intro.text")}</ZText>
            </BoostIntro>
          ) : (
            <BoostIntro title={t("boost_page.intro.title_other")}>
              <ZText>{t("boost_page.intro.text")}</ZText>
            </BoostIntro>
          )}
          {availableAdBoostPromo && <SpecialPromoCard />}
          <BoostAdPriceOptions />
          {afterPosting && <BoostAdCancelation />}
        </View>
      </ScrollPage>
    </ScreenWrapperWithBottomActionButton>
  );
}

function BoostAdCancelation() {
  const closePage = useClosePage();
  return (
    <ZText style={styles.cancelation}>
      {t("boost_page.cta.dont_care.text")}{" "}
      <LinkTextSpan
        text={t("boost_page.cta.dont_care.link_button_text_syi")}
        onTap={() => closePage()}
      />
    </ZText>
  );
}

const styles = StyleSheet.create({
  content: { gap: 24, padding: 16 },
  cancelation: { textAlign: "center" },
});
