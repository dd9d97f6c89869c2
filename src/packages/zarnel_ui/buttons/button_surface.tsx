import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from "react-native";
import { FittedText } from "../fitted_text";
import { Spinner } from "../spinner";
import { Tappable } from "../tappable";
import { material } from "../tokens/material";
import { textTheme } from "../tokens/text_theme";
import { ZIcon } from "../z_icon";

/** What every button of the kit can be given. */
export interface ButtonProps {
  /** Shown in one line, in smaller letters where it is too long. */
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

/** The common ground of the buttons. While loading, a spinner stands for icon and label. */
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
  iconSize = textTheme.titleMedium.fontSize,
  labelStyle,
  spinnerColor,
  spinnerSize = 20,
  rippleColor,
  look,
  style,
}: ButtonSurfaceProps) {
  const isOff = isLoading || isDisabled || !onPress;
  const { borderWidth = 0 } = StyleSheet.flatten(look);
  return (
    <Tappable
      label={label}
      aria-busy={isLoading}
      disabled={isOff && !isAlwaysTappable}
      onPress={onPress}
      rippleColor={rippleColor}
      hitSlop={4}
      style={[
        styles.surface,
        isCompact ? styles.compact : styles.fullWidth,
        look,
        // With a border or without, the button is as large.
        isSmall && { paddingHorizontal: 24 - borderWidth, paddingVertical: 10 - borderWidth },
        isOff && styles.off,
        style,
      ]}
    >
      {isLoading ? (
        <Spinner color={spinnerColor} size={spinnerSize} />
      ) : (
        <>
          {icon !== undefined && (
            <ZIcon icon={icon} size={iconSize} color={iconColor ?? (labelStyle.color as string)} />
          )}
          <FittedText style={[labelStyle, isSmall && styles.smallLabel]}>{label}</FittedText>
        </>
      )}
    </Tappable>
  );
}

const { fontSize, lineHeight, fontWeight } = textTheme.titleSmall;
const { minWidth, minHeight, paddingHorizontal, paddingVertical, iconGap } = material.button;

const styles = StyleSheet.create({
  surface: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: iconGap,
    paddingHorizontal,
    paddingVertical,
  },
  fullWidth: { alignSelf: "stretch", minHeight },
  compact: { alignSelf: "center", flexShrink: 1, minWidth, maxWidth: "100%" },
  smallLabel: { fontSize, lineHeight, fontWeight },
  off: { opacity: 0.4 },
});
