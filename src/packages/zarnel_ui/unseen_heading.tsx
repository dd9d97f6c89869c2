import { StyleSheet } from "react-native";
import { ZText } from "./z_text";

/** Where a page shows no title, screen readers still find what it is about. */
export const UnseenHeading = ({ text }: { text: string }) => (
  <ZText role="heading" aria-level={1} style={styles.unseen}>
    {text}
  </ZText>
);

const styles = StyleSheet.create({
  // A phone leaves out what has no opacity.
  unseen: { position: "absolute", width: 1, height: 1, overflow: "hidden", color: "transparent" },
});
