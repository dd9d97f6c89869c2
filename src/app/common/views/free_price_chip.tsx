import { StyleSheet, View } from "react-native";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { t } from "../t";

export function FreePriceChip() {
  return (
    <View style={styles.chip}>
      <ZText type="labelMedium" style={styles.text}>
        {t("free_all_caps").toUpperCase()}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 40,
    backgroundColor: colors.pink,
  },
  text: { color: colors.white },
});
