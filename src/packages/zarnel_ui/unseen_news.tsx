import { StyleSheet } from "react-native";
import { ZText } from "./z_text";

/** Lets screen readers say, whenever it changes, what others see on the page for themselves. */
export const UnseenNews = ({ text }: { text: string }) => (
  <ZText role="status" importantForAccessibility="no" style={styles.unseen}>
    {text}
  </ZText>
);

const styles = StyleSheet.create({
  unseen: { position: "absolute", width: 1, height: 1, opacity: 0, overflow: "hidden" },
});
