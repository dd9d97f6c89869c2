/*
 * Shows the app's menu: a user tile or a sign-in row, the menu options, languages, web links, a
 * country row and a version line. The signed-in user is read from the session here and handed down
 * to the body, where its presence alone decides between the two kinds of first row. Country and
 * server address come from the environment instead, which is looked up when the body renders. The
 * options and rows themselves are separate components, so this code mainly fixes their order and
 * passes them what they need.
 */
import { ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { popUntil } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { countryCode } from "@/core/environment/country_option";
import { locate } from "@/core/locator";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { CircleBackgroundButton } from "@/packages/zarnel_ui/controls/circle_background_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { ImageAssets } from "@/packages/zarnel_ui/image_assets";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { resized } from "@/packages/zarnel_ui/tokens/text_theme";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { CountryPicker } from "./country_picker_view";
import { NavLanguageOptions } from "./language_selection";
import { NavMenuOption } from "./nav_menu_option";
import { NavMenuOptions } from "./nav_menu_options";
import { NavWebOptions } from "./nav_web_options";
import { LoginOption, openLogin, UserSection } from "./user_section";
import { versionLine } from "./version_line";

export function NavigationPage() {
  // Undefined stands for nobody signed in, and the body relies on that.
  const user = useBlocState(AuthenticationBloc, (state) => state.user);
  usePageTitle(t("menu"));
  return (
    <View style={styles.page}>
      <ZAppBar hasBackButton={false} isTitleCentred={false} title={<Title />} />
      <NavMenuBody user={user} />
    </View>
  );
}

/**
 * Stands in for the app bar's own back button, which is why the bar is given
 * hasBackButton={false}. Back closes just this page, while home pops until the root route. The
 * press handlers are wrapped in arrow functions so that the press event isn't passed on as an
 * argument.
 */
function Title() {
  const close = useClosePage();
  return (
    <View style={styles.bar}>
      <CircleBackgroundButton icon={icons.back} label={t("back")} onPress={() => close()} />
      <CircleBackgroundButton icon={icons.home} label={t("home")} onPress={() => popUntil("/")} />
      <ZText role="heading" aria-level={1} type="titleMedium" style={styles.title}>
        Zarnel
      </ZText>
    </View>
  );
}

function NavMenuBody({ user }: { user?: AuthenticatedUser }) {
  const { country, baseurl } = locate("environment");
  // A user with id 42 adds " - User: 42" after the version and the server address. Signed out, the
  // line simply ends with the address.
  const signedIn = user ? ` - User: ${user.id}` : "";
  return (
    <ScrollView contentContainerStyle={styles.body}>
      {user ? <UserSection user={user} /> : <LoginOption label={t("login")} onTap={openLogin} />}
      <NavMenuOptions user={user} />
      <NavLanguageOptions />
      <View>
        <NavWebOptions />
      </View>
      <NavMenuOption
        label={t(country)}
        leading={
          <ZPicture
            path={ImageAssets.getCountryFlagRect(countryCode(country).toLowerCase())}
            width={16}
            height={16}
          />
        }
        hasArrow={false}
        onTap={() => CountryPicker.show()}
      />
      <ZText style={styles.version}>{`${versionLine} - ${baseurl}${signedIn}`}</ZText>
    </ScrollView>
  );
}

/**
 * The title's right margin goes with the gap in the bar: 96 less two gaps of 12 leaves 72 for the
 * two buttons. If the gap or the buttons change in size, the margin must change too, or the title
 * moves off centre.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  bar: { flexDirection: "row", alignItems: "center", gap: 12, alignSelf: "stretch" },
  // As wide as both buttons with their gaps, so that the title stands in the middle.
  title: { flex: 1, marginRight: 96, textAlign: "center", color: colors.white },
  body: { gap: 12, paddingBottom: 12 },
  version: { ...resized("bodySmall", 10), paddingHorizontal: 16, color: grey[700] },
});
