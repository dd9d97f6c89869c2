import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** How long a new password has to be, said before anyone gets it wrong. */
export function PasswordHint() {
  return (
    <ZText type="bodySmall" style={styles.hint}>
      {t("short_field", { args: [t("password"), "6"] })}
    </ZText>
  );
}

const styles = StyleSheet.create({ hint: { marginHorizontal: 12 } });
