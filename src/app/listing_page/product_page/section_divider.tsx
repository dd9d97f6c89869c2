/*
 * Draws a divider with 8 units of space above and below it.
 */
import { StyleSheet } from "react-native";
import { Divider } from "@/packages/zarnel_ui/divider";

export const SectionDivider = () => <Divider style={styles.divider} />;

const styles = StyleSheet.create({ divider: { marginVertical: 8 } });
