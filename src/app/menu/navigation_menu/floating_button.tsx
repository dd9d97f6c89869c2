import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { material, shadow } from "@/packages/zarnel_ui/tokens/material";

const { size, smallSize, elevation } = material.floatingButton;

interface FloatingButtonProps {
  label: string;
  color: string;
  isSmall?: boolean;
  onPress: () => void;
  children: ReactNode;
}

export function FloatingButton({ label, color, isSmall, onPress, children }: FloatingButtonProps) {
  const side = isSmall ? smallSize : size;
  return (
    <Tappable
      label={label}
      onPress={onPress}
      rippleColor={material.ripple.light}
      hitSlop={isSmall ? 4 : undefined}
      style={[
        styles.button,
        { width: side, height: side, borderRadius: side / 2, backgroundColor: color },
      ]}
    >
      {children}
    </Tappable>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: "center", justifyContent: "center", ...shadow(elevation) },
});
