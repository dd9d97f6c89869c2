import { useEffect, useEffectEvent, useId, useRef, useState } from "react";
import { StyleSheet, TextInput, type TextStyle, View } from "react-native";
import { fieldLabel } from "@/packages/zarnel_ui/inputs/field_label";
import { useBlurAtEnd } from "@/packages/zarnel_ui/inputs/use_blur_at_end";
import { useTiedError } from "@/packages/zarnel_ui/inputs/use_tied_error";
import { growing } from "@/packages/zarnel_ui/motion/frames";
import { MovingView, moves } from "@/packages/zarnel_ui/motion/moving_view";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { readClipboard } from "@/platform/clipboard";
import { lightImpact } from "@/platform/haptics";
import { resumed } from "@/platform/lifecycle";
import { t } from "../t";

const length = 6;
const cells = Array.from({ length }, (_, index) => index);

const appearance = moves({ frames: growing, ms: 180, curve: "ease-in", isOnce: true });

/** A code is taken from the clipboard once, by whichever field comes first. */
const alreadyPastedCodes = new Set<string>();

interface ZPinCodeTextFieldProps {
  onCompleted?: (code: string) => void;
  onChange?: (code: string) => void;
  errorText?: string;
  /** A new code, such as one from an SMS, replaces what was entered. */
  initialCode?: string;
}

/** A code in the clipboard is taken when the user comes back with it. */
export function ZPinCodeTextField({
  onCompleted,
  onChange,
  errorText,
  initialCode,
}: ZPinCodeTextFieldProps) {
  const input = useRef<TextInput>(null);
  useBlurAtEnd(input);
  const [code, setCode] = useState(initialCode ?? "");
  const [givenCode, setGivenCode] = useState(initialCode);
  const [isFocused, setIsFocused] = useState(false);

  if (initialCode !== givenCode) {
    setGivenCode(initialCode);
    if (initialCode !== undefined) setCode(initialCode);
  }

  const tied = useTiedError(errorText || undefined);
  const label = t("verification_code_6_digits");
  const labelled = fieldLabel(useId(), label);
  const enter = (next: string) => {
    if (next === code) return;
    if (next.length > code.length) lightImpact();
    setCode(next);
    onChange?.(next);
    if (next.length === length) onCompleted?.(next);
  };

  const takeFromClipboard = useEffectEvent(async () => {
    const text = await readClipboard();
    if (!text || !/^\d{6}$/.test(text) || alreadyPastedCodes.has(text)) return;
    alreadyPastedCodes.add(text);
    enter(text);
  });

  useEffect(() => {
    const subscription = resumed.subscribe(() => void takeFromClipboard());
    return () => subscription.unsubscribe();
  }, []);

  // A refused code is typed anew.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new error counts
  useEffect(() => input.current?.focus(), [errorText]);

  return (
    <View style={styles.field}>
      <View {...labelled.box} style={styles.row}>
        {cells.map((index) => (
          <View
            key={index}
            style={[
              styles.cell,
              isFocused && index === Math.min(code.length, length - 1) && styles.focused,
              errorText ? styles.wrong : undefined,
            ]}
          >
            {index < code.length ? (
              <MovingView motion={appearance}>
                <ZText aria-hidden>{code[index]}</ZText>
              </MovingView>
            ) : (
              isFocused && index === code.length && <View style={styles.cursor} />
            )}
          </View>
        ))}
        <TextInput
          {...tied.field}
          {...labelled.field}
          ref={input}
          value={code}
          onChangeText={(text) => enter(digitsOf(text, code))}
          autoFocus
          // The browser reads the second of these, so that a code which is refused at once can be typed on.
          submitBehavior="blurAndSubmit"
          blurOnSubmit={false}
          autoComplete="one-time-code"
          keyboardType="number-pad"
          caretHidden
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          style={[StyleSheet.absoluteFill, styles.input]}
        />
      </View>
      {errorText ? (
        <ZText {...tied.text} role="alert" type="bodySmall" style={styles.error}>
          {errorText}
        </ZText>
      ) : null}
    </View>
  );
}

/** A code pasted after digits that are there already replaces them. */
function digitsOf(text: string, before: string): string {
  const digits = text.replace(/\D/g, "");
  return digits.length === before.length + length ? digits.slice(-length) : digits.slice(0, length);
}

const styles = StyleSheet.create({
  field: { alignItems: "center", gap: 8 },
  row: { flexDirection: "row", gap: 8, maxWidth: "100%" },
  cell: {
    width: 50,
    height: 50,
    flexShrink: 1,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.white,
    borderWidth: 2,
    borderColor: colors.divider,
    borderRadius: 6,
  },
  focused: { borderColor: primary.main },
  wrong: { borderWidth: 1, borderColor: colors.error },
  cursor: {
    position: "absolute",
    bottom: 9,
    width: 22,
    height: 1,
    backgroundColor: primary.main,
  },
  // The cells show the digits. The field's own ones are drawn together at its start, so that a tap puts the
  // caret behind them.
  input: {
    color: "transparent",
    fontSize: 16,
    letterSpacing: -9,
    outlineStyle: "none",
  } as unknown as TextStyle,
  error: { color: colors.error, textAlign: "center" },
});
