import { StyleSheet } from "react-native";
import { zarnelColorsPalette as colors } from "./tokens/colors";
import { zThemeData } from "./tokens/theme";
import { usePageTitle } from "./use_page_title";
import { ZText } from "./z_text";

interface TitleWithCountProps {
  title: string;
  /** Tells in words how much the page lists, once that is known. */
  count: string | undefined;
}

/** The title has two lines. */
export function TitleWithCount({ title, count }: TitleWithCountProps) {
  usePageTitle(title);
  return (
    <>
      <ZText role="heading" aria-level={1} style={[zThemeData.appBarTheme.title, styles.centred]}>
        {title}
      </ZText>
      {count !== undefined && (
        <ZText type="titleSmall" style={[styles.centred, styles.count]}>
          {count}
        </ZText>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: "center" },
  count: { color: colors.white },
});
