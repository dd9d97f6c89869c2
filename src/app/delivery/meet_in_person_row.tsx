import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function MeetInPersonRow() {
  return (
    <View style={styles.row}>
      <ZPicture path="assets/images/meet-in-person.svg" height={50} style={styles.picture} />
      <ZText style={styles.text}>{t("meet_in_person_service")}</ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    padding: 8,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 6,
  },
  picture: { borderRadius: 6 },
  text: { flex: 1 },
});
