import { useRef, useState } from "react";
import { StyleSheet, TextInput, type TextStyle, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { useBlurAtEnd } from "@/packages/zarnel_ui/inputs/use_blur_at_end";
import { zarnelColorsPalette as colors, grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ActiveAdsBloc, GetActiveAds } from "./active_ads_bloc";

/** Only listings that others see are searched. */
export function SearchField({ onCleared }: { onCleared: () => void }) {
  const ads = useBloc(ActiveAdsBloc);
  const field = useRef<TextInput>(null);
  useBlurAtEnd(field);
  const [text, setText] = useState("");
  const [offer, setOffer] = useState<"submit" | "clear">();

  const type = (next: string) => {
    const { userAds, keyword } = ads.state;
    const canSearch = next.trim() !== "" && userAds.length > 0;
    setText(next);
    if (canSearch && next !== keyword) setOffer("submit");
    else setOffer(canSearch ? "clear" : undefined);
  };
  const submit = () => {
    ads.add(new GetActiveAds(text));
    field.current?.blur();
    setOffer("clear");
  };
  // A refresh may drop the keyword too.
  useBlocListener(ads, (previous, { keyword }) => {
    if (previous.keyword !== undefined && keyword === undefined) onCleared();
  });
  return (
    <View style={styles.bar}>
      <TextInput
        ref={field}
        value={text}
        onChangeText={type}
        onSubmitEditing={submit}
        autoFocus
        autoCapitalize="none"
        returnKeyType="search"
        inputMode="search"
        aria-label={t("search_on_ads")}
        placeholder={t("search_on_ads")}
        placeholderTextColor={grey[700]}
        cursorColor={primary.main}
        selectionColor={primary.main}
        style={styles.field}
      />
      {offer === "submit" && (
        <IconButton
          icon={icons.submitSearch}
          label={t("search")}
          color={primary.main}
          onPress={submit}
        />
      )}
      {offer === "clear" && (
        <IconButton
          icon={icons.clear}
          label={t("clear")}
          color={grey[500]}
          onPress={() => ads.add(new GetActiveAds())}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: 52,
    paddingLeft: 16,
    backgroundColor: colors.white,
  },
  field: {
    ...textTheme.titleSmall,
    flex: 1,
    alignSelf: "stretch",
    minWidth: 0,
    outlineStyle: "none",
  } as TextStyle & { outlineStyle: "none" },
});
