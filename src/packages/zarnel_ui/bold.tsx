import { StyleSheet } from "react-native";
import { ZText } from "./z_text";

/** Words that stand out of the text around them. */
export const Bold = ({ text }: { text: string | number }) => (
  <ZText style={styles.bold}>{text}</ZText>
);

const styles = StyleSheet.create({ bold: { fontWeight: "700" } });
