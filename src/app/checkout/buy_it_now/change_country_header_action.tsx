import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { RedirectionRouteData } from "@/app/environment/app_environment_state";
import { CountryPicker } from "@/app/menu/country_picker_view";
import { countryCode } from "@/core/environment/country_option";
import { locate } from "@/core/locator";
import { underlined } from "@/packages/zarnel_ui/buttons/text_links";
import { ImageAssets } from "@/packages/zarnel_ui/image_assets";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** Shows the country that parcels go to. On another country's site the same listing is opened again. */
export function ChangeCountryHeaderAction({ adId }: { adId: string }) {
  const { country } = locate("environment");
  const choose = () => {
    const here = { redirectionRoute: "/buy_it_now", arguments: { adId } };
    void CountryPicker.show({ redirectionRouteData: new RedirectionRouteData(here) });
  };
  return (
    <Tappable onPress={choose} hitSlop={13} style={styles.action}>
      <ZText style={styles.country}>{t(country)}</ZText>
      <ZPicture path={ImageAssets.getCountryFlag(countryCode(country).toLowerCase())} width={24} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  action: { flexDirection: "row", alignItems: "center", gap: 8 },
  country: underlined,
});
