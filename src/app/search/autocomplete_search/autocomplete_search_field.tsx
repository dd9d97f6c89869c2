import { useRef, useState } from "react";
import { StyleSheet, TextInput, type TextStyle, View } from "react-native";
import { t } from "@/app/common/t";
import { useClosePage } from "@/app/routing/use_page";
import { useBloc } from "@/packages/bloc/provide";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { useBlurAtEnd } from "@/packages/zarnel_ui/inputs/use_blur_at_end";
import { grey, primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { AutocompleteSearchBloc, SearchTermUpdated } from "./autocomplete_search_bloc";

interface Props {
  initialTerm: string | undefined;
  isSearchOnProfile: boolean;
  onSubmit: (term: string) => void;
}

export function AutocompleteSearchField({ initialTerm = "", isSearchOnProfile, onSubmit }: Props) {
  const suggestions = useBloc(AutocompleteSearchBloc);
  const closePage = useClosePage();
  const field = useRef<TextInput>(null);
  useBlurAtEnd(field);
  const [text, setText] = useState(initialTerm);
  const hint = t(isSearchOnProfile ? "search_on_profile" : "search_on_zarnel");

  const type = (next: string) => {
    setText(next);
    suggestions.add(new SearchTermUpdated(next));
  };
  const clear = () => {
    setText("");
    field.current?.focus();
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
      <TextInput
        ref={field}
        value={text}
        onChangeText={type}
        onSubmitEditing={() => onSubmit(text)}
        autoFocus
        autoCorrect={false}
        returnKeyType="search"
        inputMode="search"
        aria-label={hint}
        placeholder={hint}
        placeholderTextColor={grey[700]}
        cursorColor={primary.main}
        selectionColor={primary.main}
        style={styles.field}
      />
      {text !== "" && (
        <IconButton
          icon={icons.cross}
          label={t("clear")}
          size={18}
          color={grey[500]}
          onPress={clear}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: material.appBar.height,
    flexDirection: "row",
    alignItems: "center",
    backgroundColor: primary[100],
    borderBottomWidth: 1,
    borderColor: zarnelColorsPalette.border,
  },
  field: {
    ...textTheme.titleSmall,
    flex: 1,
    height: "100%",
    minWidth: 0,
    outlineStyle: "none",
  } as TextStyle & { outlineStyle: "none" },
});
