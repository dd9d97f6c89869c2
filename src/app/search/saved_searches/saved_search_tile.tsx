import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { confirm } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { AppRouter } from "@/app/routing/app_router";
import type { SearchItem } from "@/core/data/models/saved_search";
import { useBloc } from "@/packages/bloc/provide";
import { RoundedIconButton } from "@/packages/zarnel_ui/controls/rounded_icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { RenameSearchDialog } from "./rename_search_dialog";
import { SavedSearchesBloc } from "./saved_searches_bloc";
import { DeleteSavedSearch, RenameSavedSearch } from "./saved_searches_event";

/** The search can be run, renamed or deleted here. */
export function SavedSearchTile({ search: { id = "", name = "" } }: { search: SearchItem }) {
  const bloc = useBloc(SavedSearchesBloc);
  // A name that the server didn't take is there again when the dialog is.
  const [typed, setTyped] = useState({ text: name, insteadOf: name });

  const rename = async () => {
    const initial = typed.insteadOf === name ? typed.text : name;
    const text = await showZarnelDialog<string>(() => <RenameSearchDialog name={initial} />).result;
    if (text === undefined || text === name) return;
    setTyped({ text, insteadOf: name });
    bloc.add(new RenameSavedSearch(id, text));
  };
  const remove = () =>
    confirm(
      {
        title: t("remove_saved_search_dialog.title"),
        content: t("remove_saved_search_dialog.body"),
        confirmLabel: t("remove_saved_search_dialog.cta.main"),
        cancelLabel: t("remove_saved_search_dialog.cta.secondary"),
      },
      () => bloc.add(new DeleteSavedSearch(id)),
    );

  return (
    <View style={styles.row}>
      <Tappable
        role="link"
        onPress={() => AppRouter.goToSearchPageWithSavedSearchId(id)}
        style={styles.name}
      >
        <ZText type="bodyLarge">{name}</ZText>
      </Tappable>
      <RoundedIconButton
        icon={icons.pencil}
        label={`${t("rename_saved_search")}: ${name}`}
        iconSize={20}
        iconColor={colors.infoBorder}
        onTap={() => void rename()}
      />
      <RoundedIconButton
        icon={icons.bin}
        label={`${t("remove_saved_search_dialog.cta.main")}: ${name}`}
        iconSize={20}
        iconColor={colors.error}
        onTap={() => void remove()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10, padding: 16 },
  name: { flex: 1, minHeight: 42, justifyContent: "center" },
});
