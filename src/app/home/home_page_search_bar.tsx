import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import { AppRouter, push } from "@/app/routing/app_router";
import { openAutocompleteSearch } from "@/app/search/autocomplete_search/open_autocomplete_search_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

const openSearch = () =>
  openAutocompleteSearch({
    onSubmit: AppRouter.goToSearchPageWithSearchTerm,
    onCategory: AppRouter.goToSearchPageWithCategory,
  });

export function HomePageSearchBar() {
  const user = useBlocState(AuthenticationBloc, (state) => state.user);
  return (
    <View style={styles.bar}>
      <Tappable
        role="link"
        label={`${t("search_on")} Zarnel`}
        onPress={openSearch}
        style={styles.search}
      >
        <ZIcon icon={icons.search} size={18} color={withOpacity(colors.link, 0.6)} />
        <ZText type="titleSmall" numberOfLines={1} style={styles.hint}>
          {t("search_on")} <ZText style={styles.name}>Zarnel</ZText>
        </ZText>
      </Tappable>
      {user && (
        <Tappable label={t("menu")} onPress={() => push("/navigation")} style={styles.avatar}>
          <UserCircleAvatar avatar={user.avatar} radius={20} isSuperSeller={user.superSeller} />
        </Tappable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "stretch",
    height: 48,
    marginHorizontal: -8,
    borderRadius: 24,
    backgroundColor: colors.background,
  },
  search: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    height: 48,
    paddingHorizontal: 16,
    borderRadius: 24,
  },
  hint: { flex: 1, fontWeight: "400", color: colors.darkBlue },
  name: { fontWeight: "700", color: colors.darkBlue },
  avatar: { padding: 4, borderRadius: 24 },
});
