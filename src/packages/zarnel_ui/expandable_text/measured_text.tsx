import { useLayoutEffect, useRef } from "react";
import { StyleSheet, type Text, View } from "react-native";
import { ZText } from "../z_text";
import { characterBoundary, type TextCutProps } from "./text_cut";

/** Finds out of sight how much of a text fits. */
export function MeasuredText({ text, ending, lines, onCut }: TextCutProps) {
  const whole = useRef<Text>(null);
  const last = useRef<Text>(null);

  // A browser that translates the page would put an element of its own in place of the letters that are measured.
  useLayoutEffect(() => {
    if (whole.current) (whole.current as unknown as HTMLElement).translate = false;
  }, []);

  const measure = () => {
    const paragraph = whole.current as unknown as HTMLElement | null;
    const link = last.current as unknown as HTMLElement | null;
    const letters = paragraph?.firstChild;
    if (!paragraph || !link || !letters || paragraph.clientWidth === 0) return;

    const lineHeight = Number.parseFloat(getComputedStyle(paragraph).lineHeight);
    if (Math.round(paragraph.clientHeight / lineHeight) <= lines) {
      onCut(undefined);
      return;
    }

    const { top, right } = paragraph.getBoundingClientRect();
    const letter = document.createRange();
    const isBeforeTheLink = (index: number) => {
      letter.setStart(letters, index);
      letter.setEnd(letters, index + 1);
      const place = letter.getBoundingClientRect();
      const line = Math.floor((place.top + place.height / 2 - top) / lineHeight) + 1;
      return line < lines || (line === lines && place.right <= right - link.clientWidth);
    };
    let cut = 0;
    let end = text.length;
    while (cut < end) {
      const middle = (cut + end) >> 1;
      if (isBeforeTheLink(middle)) cut = middle + 1;
      else end = middle;
    }
    onCut(characterBoundary(text, cut));
  };

  return (
    <View aria-hidden style={styles.hidden} onLayout={measure}>
      <ZText ref={whole}>{text}</ZText>
      <ZText ref={last} style={styles.ending}>
        {ending}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  hidden: { position: "absolute", left: 0, right: 0, opacity: 0, pointerEvents: "none" },
  ending: { alignSelf: "flex-start" },
});
