import { createContext, useContext } from "react";
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from "react-native";
import { useFocusKept } from "../overlays/use_focus_kept";
import { visibleSnackbar } from "../overlays/zarnel_snackbar";
import { hasLargeTexts } from "../screen_size";
import { Spinner } from "../spinner";
import { Tappable } from "../tappable";
import { material } from "../tokens/material";
import { sizeBeside, textTheme } from "../tokens/text_theme";
import { ZIcon } from "../z_icon";
import { ZText } from "../z_text";

export interface ButtonProps {
  label: string;
  /** Without an action the button is disabled. */
  onPress?: () => void;
  /** Code point of the icon before the label. */
  icon?: number;
  /** The label's colour unless given. */
  iconColor?: string;
  isLoading?: boolean;
  isDisabled?: boolean;
  /** Where the button stands: `{ flex: 1 }` in a row, margins. */
  style?: StyleProp<ViewStyle>;
}

interface ButtonSurfaceProps extends ButtonProps {
  isCompact?: boolean;
  isSmall?: boolean;
  isAlwaysTappable?: boolean;
  iconSize?: number;
  labelStyle: TextStyle;
  spinnerColor: string;
  spinnerSize?: number;
  rippleColor: string;
  look: StyleProp<ViewStyle>;
}

/** In a row of buttons each is as wide as its share, and as high as the others. */
export const InButtonRow = createContext(false);

/** The common ground of the buttons. While loading, a spinner stands in the place of icon and label. */
export function ButtonSurface({
  label,
  onPress,
  icon,
  iconColor,
  isLoading = false,
  isDisabled = false,
  isCompact = false,
  isSmall = false,
  isAlwaysTappable = false,
  iconSize = sizeBeside("titleMedium"),
  labelStyle,
  spinnerColor,
  spinnerSize = 20,
  rippleColor,
  look,
  style,
}: ButtonSurfaceProps) {
  const isInRow = useContext(InButtonRow);
  const isOff = isLoading || isDisabled || !onPress;
  const { borderWidth = 0 } = StyleSheet.flatten(look);
  // The browser takes the focus from a disabled button.
  const { onFocus } = useFocusKept(isLoading);
  const isOneWord = !label.includes(" ");
  const isAsWideAsLabel = isCompact && !isInRow;
  const press = () => {
    visibleSnackbar.hideError();
    onPress?.();
  };
  return (
    <Tappable
      label={label}
      aria-busy={isLoading}
      disabled={isOff && !isAlwaysTappable}
      onPress={onPress && press}
      onFocus={onFocus}
      rippleColor={rippleColor}
      hitSlop={4}
      style={[
        styles.surface,
        isAsWideAsLabel ? styles.compact : styles.fullWidth,
        look,
        // With a border or without, the button is as large.
        (isSmall || isInRow) && {
          paddingHorizontal: 24 - borderWidth,
          paddingVertical: (isSmall ? 10 : 18) - borderWidth,
        },
        !isAsWideAsLabel && styles.roomy,
        isInRow && styles.inRow,
        hasLargeTexts() && styles.narrow,
        isOff && styles.off,
        style,
      ]}
    >
      <View style={[styles.content, isLoading && styles.hidden]}>
        {icon !== undefined && (
          <ZIcon icon={icon} size={iconSize} color={iconColor ?? (labelStyle.color as string)} />
        )}
        <ZText
          android_hyphenationFrequency={isOneWord ? "normal" : "none"}
          style={[
            labelStyle,
            isSmall && styles.smallLabel,
            styles.label,
            isOneWord && styles.oneWord,
          ]}
        >
          {label}
        </ZText>
      </View>
      {isLoading && (
        <View style={styles.spinner}>
          <Spinner color={spinnerColor} size={spinnerSize} />
        </View>
      )}
    </Tappable>
  );
}

const { fontSize, lineHeight, fontWeight } = textTheme.titleSmall;
const { minWidth, minHeight, paddingHorizontal, paddingVertical, iconGap } = material.button;

const styles = StyleSheet.create({
  surface: { alignItems: "center", justifyContent: "center", paddingHorizontal, paddingVertical },
  // Where both don't fit beside each other, the icon stands above the label.
  content: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "center",
    columnGap: iconGap,
    maxWidth: "100%",
  },
  hidden: { opacity: 0 },
  spinner: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
  fullWidth: { alignSelf: "stretch", minHeight },
  compact: { alignSelf: "center", flexShrink: 1, minWidth, maxWidth: "100%" },
  inRow: { flexGrow: 1 },
  // Its width is given, so that the label may have nearly all of it.
  roomy: { paddingHorizontal },
  // A long word needs all the room.
  narrow: { paddingHorizontal: 6 },
  label: { flexShrink: 1, minWidth: 0, textAlign: "center" },
  // Large letters may leave too little room for it.
  oneWord: { hyphens: "auto" } as TextStyle,
  smallLabel: { fontSize, lineHeight, fontWeight },
  off: { opacity: 0.4 },
});
