import { ScrollView, StyleSheet, View, type ViewStyle } from "react-native";
import { useScrollerStyle } from "@/packages/zarnel_ui/scrolling/touch_action";
import type { StickyListProps, StickySectionProps } from "./sticky_list_props";

/** The header of a section stays at the top while the rest of the section scrolls below. */
export function StickyList(props: StickyListProps) {
  return <ScrollView {...props} style={[props.style, useScrollerStyle()]} />;
}

export function StickySection({ header, style, children }: StickySectionProps) {
  return (
    <View style={style}>
      <View style={styles.header}>{header}</View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { position: "sticky", top: 0, zIndex: 1 } as unknown as ViewStyle,
});
