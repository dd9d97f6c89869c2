import { useRef } from "react";
import { StyleSheet, type View } from "react-native";
import { icons } from "../icons";
import { visibleTooltip } from "../overlays/visible_tooltip";
import { Tappable } from "../tappable";
import { grey } from "../tokens/colors";
import { sizeBeside } from "../tokens/text_theme";
import { ZIcon } from "../z_icon";

interface TooltipIconProps {
  message: string;
  isPadded?: boolean;
  triggerMode?: "tap" | "longPress";
}

/** The "i" that explains something in a bubble. Screen readers read the explanation at once. */
export function TooltipIcon({ message, isPadded = false, triggerMode = "tap" }: TooltipIconProps) {
  const icon = useRef<View>(null);
  const show = () =>
    icon.current?.measureInWindow((x, y, width, height) =>
      visibleTooltip.show({ message, over: { x, y, width, height } }),
    );
  return (
    <Tappable
      ref={icon}
      label={message}
      onPress={triggerMode === "tap" ? show : () => {}}
      onLongPress={triggerMode === "longPress" ? show : undefined}
      hitSlop={14}
      style={[styles.icon, isPadded && styles.padded]}
    >
      <ZIcon icon={icons.info} size={sizeBeside("titleMedium")} color={grey[700]} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  icon: { alignSelf: "center", borderRadius: 9 },
  padded: { marginHorizontal: 5 },
});
