import { useState } from "react";
import { type LayoutChangeEvent, StyleSheet, type TextStyle, View } from "react-native";
import type { FittedTextProps } from "./fitted_text_props";
import { ZText } from "./z_text";

/** A text in one line, drawn smaller where it doesn't fit. */
export function FittedText({ style, children }: FittedTextProps) {
  const [room, setRoom] = useState(0);
  const [width, setWidth] = useState(0);
  const scale = room > 0 && width > room ? room / width : 1;
  return (
    <View style={styles.room} onLayout={widthTo(setRoom)}>
      <ZText style={[style, styles.text, { transform: [{ scale }] }]} onLayout={widthTo(setWidth)}>
        {children}
      </ZText>
    </View>
  );
}

const widthTo = (set: (width: number) => void) => (event: LayoutChangeEvent) =>
  set(event.nativeEvent.layout.width);

const styles = StyleSheet.create({
  room: { flexShrink: 1, alignItems: "center" },
  text: { whiteSpace: "nowrap" } as TextStyle,
});
