import { StyleSheet } from "react-native";
import { grey } from "./tokens/colors";
import { ZText } from "./z_text";

export function CategorySectionTitle({ title }: { title: string }) {
  return (
    <ZText role="heading" aria-level={2} type="labelLarge" style={styles.title}>
      {title}
    </ZText>
  );
}

const styles = StyleSheet.create({
  title: { padding: 16, color: grey[500], fontWeight: "500" },
});
