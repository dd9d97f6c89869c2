import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import type {
  AppEnvironmentState,
  RedirectionRouteData,
} from "@/app/environment/app_environment_state";
import type { AppEnvironment } from "@/core/environment/app_environment";
import { type CountryOption, countryCode, countryName } from "@/core/environment/country_option";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import type { Language } from "@/packages/localization/localization";
import { ImageAssets } from "@/packages/zarnel_ui/image_assets";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { FlagTile } from "@/packages/zarnel_ui/inputs/flag_tile";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface CountryPickerProps {
  /** At the first start, the country brings its language along. */
  isInitialSetup?: boolean;
  /** The page to open again on the chosen country's site. */
  redirectionRouteData?: RedirectionRouteData;
}

export const CountryPicker = {
  /** Resolves when the sheet is closed. At the first start only the choice of a country does that. */
  async show(props: CountryPickerProps = {}): Promise<void> {
    const sheet = showZarnelModalBottomSheet(() => <CountrySelector {...props} />, {
      isDismissible: props.isInitialSetup ? false : "onlyByBackButton",
      enableDrag: false,
    });
    await sheet.result;
  },
};

const languageOf: Record<CountryOption, Language> = { greece: "el", cyprus: "el", bulgaria: "bg" };

const environmentOf = (state: AppEnvironmentState) => state.environment;

function CountrySelector({ isInitialSetup = false, redirectionRouteData }: CountryPickerProps) {
  const environments = useBloc(AppEnvironmentCubit);
  const current = useBlocState(AppEnvironmentCubit, environmentOf);
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  const choices = [...current.countryRelatedEnvironments].sort((one, other) =>
    countryName(one.country).localeCompare(countryName(other.country)),
  );

  const choose = (environment: AppEnvironment) => {
    const locale = isInitialSetup ? languageOf[environment.country] : environment.locale;
    environments.changeEnvironment(environment.copyWith({ locale }), redirectionRouteData);
    close();
  };

  return (
    <View style={styles.sheet}>
      <View style={styles.heading}>
        <ZText {...naming} type="titleMedium">
          {t("country_picker.title")}
        </ZText>
        <ZText>{t("country_picker.subtitle")}</ZText>
      </View>
      <RadioGroup label={t("country")} style={styles.countries}>
        {choices.map((environment) => (
          <FlagTile
            key={environment.country}
            name={t(environment.country)}
            flag={ImageAssets.getCountryFlag(countryCode(environment.country).toLowerCase())}
            isSelected={environment.country === current.country}
            onTap={() => choose(environment)}
          />
        ))}
      </RadioGroup>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingTop: 32, paddingHorizontal: 26, paddingBottom: 40, gap: 24 },
  heading: { gap: 4 },
  countries: { gap: 8 },
});
