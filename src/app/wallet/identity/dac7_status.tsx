import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { Dac7, PaymentProfile } from "@/core/data/models/payment_profile";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { showDac7Form } from "./dac7_form";
import { ExplainDac7 } from "./explain_dac7";

interface Dac7StatusProps {
  dac7: Dac7;
  onSaved: (profile: PaymentProfile) => void;
}

/** European rules ask sellers for these details. */
export function Dac7Status({ dac7, onSaved }: Dac7StatusProps) {
  const { isComplete } = dac7;
  const edit = async () => {
    const saved = await showDac7Form(dac7);
    if (saved) onSaved(saved);
  };
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <ZIcon
          icon={isComplete ? icons.checkCircle : icons.alert}
          size={14}
          color={isComplete ? colors.success : colors.error}
        />
        <ZText role="heading" aria-level={2} type="titleMedium" style={styles.title}>
          {t("dac7.title")}
        </ZText>
      </View>
      <ExplainDac7 />
      <PrimaryButton.outlined
        isFullWidth
        label={t(
          isComplete ? "dac7.edit_information_button_text" : "dac7.provide_information_button_text",
        )}
        onPress={() => void edit()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  header: { flexDirection: "row", alignItems: "center", gap: 8 },
  title: { flex: 1 },
});
