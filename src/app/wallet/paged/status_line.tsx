import { StyleSheet, View } from "react-native";
import { sizeBeside } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface StatusLineProps {
  icon: number;
  color: string;
  text: string;
}

/** Says how an entry of a list stands. */
export function StatusLine({ icon, color, text }: StatusLineProps) {
  return (
    <View style={styles.line}>
      <ZIcon icon={icon} size={sizeBeside("bodySmall")} color={color} />
      <ZText type="bodySmall" style={styles.text}>
        {text}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 6 },
  text: { flexShrink: 1 },
});
