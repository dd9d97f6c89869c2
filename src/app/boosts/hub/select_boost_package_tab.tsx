import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { Provide, provide } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { AboveSnackbar } from "@/packages/zarnel_ui/overlays/above_snackbar";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BoostAdPriceOptions } from "../packages/boost_ad_price_options";
import { BoostIntro } from "../packages/boost_intro";
import { BoostPackageSelectionCubit } from "../packages/boost_package_selection_cubit";
import { SpecialPromoCard } from "../packages/special_promo_card";

export function SelectBoostPackageTab({ onSpecials }: { onSpecials: () => void }) {
  const create = provide(BoostPackageSelectionCubit, () => new BoostPackageSelectionCubit());
  return (
    <Provide all={[create]}>
      <BoostPackageBody onSpecials={onSpecials} />
    </Provide>
  );
}

function BoostPackageBody({ onSpecials }: { onSpecials: () => void }) {
  const { availableAdBoostPromo, error, isInitializing, selectedBoostPackage } = useBlocState(
    BoostPackageSelectionCubit,
  );
  const packageType = selectedBoostPackage?.packageType;
  return (
    <View style={styles.tab}>
      <ScrollPage>
        <View style={styles.content}>
          <BoostIntro title={t("select_boost_package.sell_faster")}>
            <ZText>{t("select_boost_package.description")}</ZText>
          </BoostIntro>
          {availableAdBoostPromo && <SpecialPromoCard onTap={onSpecials} />}
          <BoostAdPriceOptions />
        </View>
      </ScrollPage>
      {!error && (
        <AboveSnackbar>
          <ZarnelBottomButton
            label={t("select_boost_package.cta")}
            icon={icons.boost}
            isDisabled={isInitializing || !packageType}
            onPress={() =>
              packageType && push("/boost_ads_overview_page", { selected_package: packageType })
            }
          />
        </AboveSnackbar>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  content: { gap: 24, padding: 16 },
});
