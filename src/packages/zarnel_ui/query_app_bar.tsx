import { useRef } from "react";
import { StyleSheet, TextInput, type TextStyle } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { IconButton } from "./controls/icon_button";
import { icons } from "./icons";
import { useBlurAtEnd } from "./inputs/use_blur_at_end";
import { zarnelColorsPalette as colors, withOpacity } from "./tokens/colors";
import { textTheme } from "./tokens/text_theme";
import { usePageTitle } from "./use_page_title";
import { ZAppBar } from "./z_app_bar";

interface QueryAppBarProps {
  hintText: string;
  query: string;
  onChange: (query: string) => void;
  onSubmit?: () => void;
}

export function QueryAppBar({ hintText, query, onChange, onSubmit }: QueryAppBarProps) {
  usePageTitle(hintText);
  const field = useRef<TextInput>(null);
  useBlurAtEnd(field);
  return (
    <ZAppBar
      isTitleCentred={false}
      title={
        <TextInput
          ref={field}
          value={query}
          onChangeText={onChange}
          onSubmitEditing={onSubmit}
          aria-label={hintText}
          placeholder={hintText}
          placeholderTextColor={withOpacity(colors.white, 0.8)}
          cursorColor={colors.white}
          selectionColor={withOpacity(colors.white, 0.5)}
          autoFocus
          autoComplete="off"
          style={styles.query}
        />
      }
      actions={
        <IconButton
          icon={icons.clear}
          label={lookup("clear")}
          size={18}
          color={colors.white}
          onPress={() => onChange("")}
        />
      }
    />
  );
}

const styles = StyleSheet.create({
  query: {
    ...textTheme.titleSmall,
    alignSelf: "stretch",
    paddingVertical: 12,
    color: withOpacity(colors.white, 0.9),
    outlineStyle: "none",
  } as unknown as TextStyle,
});
