import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useClosePage } from "@/app/routing/use_page";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { openAutocompleteSearch } from "./autocomplete_search/open_autocomplete_search_page";
import { SearchBloc } from "./search_bloc";
import { CategorySelected, SearchInitiated } from "./search_event";

export function SearchPageSearchBar() {
  const search = useBloc(SearchBloc);
  const closePage = useClosePage();
  const { keyword, hasQuery, searchWithSeller, getSelectedCategory } = useBlocState(SearchBloc);
  const hint = t(searchWithSeller ? "search_on_profile" : "search_on_zarnel");

  const open = () => {
    const page = openAutocompleteSearch({
      searchTerm: keyword,
      isSearchOnProfile: searchWithSeller,
      category: getSelectedCategory?.value,
      onSubmit: (term) => {
        page.close();
        search.add(new SearchInitiated(term));
      },
      onCategory: (category) => {
        page.close();
        search.add(new CategorySelected(category));
      },
    });
  };

  return (
    <View style={styles.bar}>
      <IconButton
        icon={icons.back}
        label={t("back")}
        size={18}
        color={primary.main}
        onPress={() => closePage()}
      />
      <Tappable
        role="link"
        label={hasQuery ? `${hint}: ${keyword}` : hint}
        onPress={open}
        style={styles.line}
      >
        <ZText type="titleSmall" numberOfLines={1} style={hasQuery ? styles.keyword : styles.hint}>
          {hasQuery ? keyword : hint}
        </ZText>
      </Tappable>
    </View>
  );
}

const styles = StyleSheet.create({
  // The bar leaves room for a title, which this button has within.
  bar: { flexDirection: "row", alignItems: "center", alignSelf: "stretch", marginLeft: -12 },
  line: {
    flex: 1,
    minHeight: 56,
    justifyContent: "center",
    marginLeft: -12,
    paddingHorizontal: 12,
    borderRadius: 4,
  },
  keyword: { fontWeight: "500" },
  hint: { fontWeight: "400", color: grey[700] },
});
