import { StyleSheet, View } from "react-native";
import { lookupPlural } from "@/packages/localization/localization";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface ItemCountDividerProps {
  title: string;
  count: number;
}

/** Stands above a list and says what it holds and how much. */
export function ItemCountDivider({ title, count }: ItemCountDividerProps) {
  const number = lookupPlural("count_listings", count);
  return (
    <View style={styles.bar}>
      <ZText style={styles.text}>
        <ZText type="titleSmall">{`${title} · `}</ZText>
        {number}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 40,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 8,
    backgroundColor: zarnelColorsPalette.background,
  },
  text: { textAlign: "center" },
});
