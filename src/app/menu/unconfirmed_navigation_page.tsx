/*
 * Shows a reduced menu with a logout card, the languages, the web links and the version, and
 * without a user tile or a country row. It draws its own top bar, so it also has to make room for
 * the status bar itself. Logging out is passed to the session as an event. The page doesn't wait
 * for the result and doesn't navigate by itself afterwards.
 */
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { t } from "@/app/common/t";
import { popUntil } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedOut } from "@/app/session/authentication_event";
import { useBloc } from "@/packages/bloc/provide";
import { ZCard } from "@/packages/zarnel_ui/cards/z_card";
import { CircleBackgroundButton } from "@/packages/zarnel_ui/controls/circle_background_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { resized } from "@/packages/zarnel_ui/tokens/text_theme";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { NavLanguageOptions } from "./language_selection";
import { NavWebOptions } from "./nav_web_options";
import { versionLine } from "./version_line";

export function UnconfirmedNavigationPage() {
  const session = useBloc(AuthenticationBloc);
  const close = useClosePage();
  usePageTitle(t("navigation"));
  // Added as padding above the bar; without it the buttons would lie under the status bar or a
  // notch.
  const { top } = useSafeAreaInsets();

  // Adding the event is all that happens here. What follows from it is up to the session's bloc
  // and those who listen to its state.
  const logOut = () => session.add(LoggedOut.byTap());

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <View style={styles.bar}>
        <CircleBackgroundButton icon={icons.back} label={t("back")} onPress={() => close()} />
        <CircleBackgroundButton icon={icons.home} label={t("home")} onPress={() => popUntil("/")} />
        <ZText role="heading" aria-level={1} type="titleMedium" style={styles.title}>
          {t("navigation")}
        </ZText>
      </View>
      <ScrollView contentContainerStyle={styles.body}>
        <ZCard color={material400} elevation={5} style={styles.card}>
          <LogoutOption label={t("logout")} icon={icons.logOut} onTap={logOut} />
        </ZCard>
        <NavLanguageOptions />
        <View>
          <NavWebOptions />
        </View>
        <ZText style={styles.version}>{versionLine}</ZText>
      </ScrollView>
    </View>
  );
}

/**
 * The icon is a number because React Native refers to bundled images by numeric ids.
 */
interface LogoutOptionProps {
  label: string;
  icon: number;
  onTap: () => void;
}

/**
 * The label takes all the free width, which pushes the forward arrow to the far end. The icon has
 * the card's own grey on a white disc, so it looks cut out of the disc; give the card another
 * colour and this one should follow.
 */
function LogoutOption({ label, icon, onTap }: LogoutOptionProps) {
  return (
    <Tappable onPress={onTap} rippleColor={material.ripple.light} style={styles.logout}>
      <View style={styles.disc}>
        <ZIcon icon={icon} size={18} color={material400} />
      </View>
      <ZText type="titleMedium" style={styles.label}>
        {label}
      </ZText>
      <ZIcon icon={icons.forward} size={18} color={colors.white} />
    </Tappable>
  );
}

/**
 * Shared by the card and the icon on it. It may stand below the components that use it, since they
 * read it only when they render, after the whole module has run.
 */
const material400 = "#BDBDBD";

/**
 * The disc's radius is half of its width, 15 of 30, which makes it a circle. Keep the two in step
 * when resizing.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  bar: { flexDirection: "row", alignItems: "center", gap: 16, height: 56, paddingHorizontal: 10 },
  title: { color: grey[700] },
  body: { gap: 20, paddingHorizontal: 15, paddingVertical: 10 },
  card: { margin: 0 },
  logout: { flexDirection: "row", alignItems: "center", gap: 10, padding: 10 },
  disc: {
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.white,
  },
  label: { flex: 1, fontWeight: "700", color: colors.white },
  version: { ...resized("bodySmall", 10), alignSelf: "flex-end", color: "#9E9E9E" },
});
