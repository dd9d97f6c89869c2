import { useState } from "react";
import { StyleSheet, type TextLayoutLine, View } from "react-native";
import { ZText } from "../z_text";
import { characterBoundary, type TextCutProps } from "./text_cut";

/** Finds out of sight how much of a text fits. */
export function MeasuredText({ text, ending, lines, onCut }: TextCutProps) {
  const [room, setRoom] = useState(0);
  const [endingWidth, setEndingWidth] = useState(0);

  const measure = (drawn: readonly TextLayoutLine[]) => {
    const last = drawn[lines - 1];
    if (!last || drawn.length <= lines) {
      onCut(undefined);
      return;
    }
    const before = drawn.slice(0, lines - 1).reduce((sum, line) => sum + line.text.length, 0);
    // The phone tells the width of lines, not of letters: leave some room for the wider ones.
    const share = Math.min(1, (0.9 * (room - endingWidth)) / last.width);
    onCut(characterBoundary(text, before + Math.floor(last.text.length * share)));
  };

  return (
    <View
      importantForAccessibility="no-hide-descendants"
      style={styles.hidden}
      onLayout={(event) => setRoom(event.nativeEvent.layout.width)}
    >
      <ZText
        style={styles.ending}
        onLayout={(event) => setEndingWidth(event.nativeEvent.layout.width)}
      >
        {ending}
      </ZText>
      {room > 0 && endingWidth > 0 && (
        <ZText onTextLayout={(event) => measure(event.nativeEvent.lines)}>{text}</ZText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  hidden: { position: "absolute", left: 0, right: 0, opacity: 0, pointerEvents: "none" },
  ending: { alignSelf: "flex-start" },
});
