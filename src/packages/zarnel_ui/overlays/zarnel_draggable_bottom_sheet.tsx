import type { ReactNode, Ref } from "react";
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Divider } from "../divider";

interface ZarnelDraggableBottomSheetProps {
  header?: ReactNode;
  children: ReactNode;
  bottom?: ReactNode;
  scrollingPart?: Ref<ScrollView>;
  /** For padding and alignment of the scrolling part. */
  contentStyle?: StyleProp<ViewStyle>;
}

/** The sheet is as high as its content, up to nine tenths of the screen. */
export function ZarnelDraggableBottomSheet({
  header,
  children,
  bottom,
  scrollingPart,
  contentStyle,
}: ZarnelDraggableBottomSheetProps) {
  return (
    <View style={styles.sheet}>
      {header && (
        <>
          <View style={styles.header}>{header}</View>
          <Divider style={styles.headerLine} />
        </>
      )}
      <ScrollView
        ref={scrollingPart}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, contentStyle]}
      >
        {children}
      </ScrollView>
      {bottom && (
        <>
          <Divider style={styles.bottomLine} />
          <View style={styles.bottom}>{bottom}</View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flexShrink: 1, paddingTop: 24 },
  header: { paddingLeft: 16, marginBottom: 24 },
  headerLine: { marginBottom: 24 },
  content: { alignItems: "center", paddingHorizontal: 16 },
  bottomLine: { marginTop: 24 },
  bottom: { padding: 16, paddingVertical: 12 },
});
