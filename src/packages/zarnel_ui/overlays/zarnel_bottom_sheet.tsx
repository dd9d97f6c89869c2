import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { ZarnelBottomButton } from "../buttons/zarnel_bottom_button";
import { IconButton } from "../controls/icon_button";
import { Divider } from "../divider";
import { icons } from "../icons";
import { grey, zarnelColorsPalette } from "../tokens/colors";
import { ZText } from "../z_text";
import { useCloseOverlay, useIsKeptOpen, useOverlayTitle } from "./close_overlay";

interface ZarnelBottomSheetProps {
  title?: string;
  /** The button at the foot needs both, or neither. */
  buttonLabel?: string;
  onButtonPress?: () => void;
  children: ReactNode;
}

/** What doesn't fit scrolls between the title and the button. */
export function ZarnelBottomSheet({
  title,
  buttonLabel = "",
  onButtonPress,
  children,
}: ZarnelBottomSheetProps) {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  return (
    <View style={styles.sheet}>
      <View style={styles.header}>
        {title && (
          <ZText {...naming} type="titleMedium" style={styles.title}>
            {title}
          </ZText>
        )}
        <IconButton
          icon={icons.close}
          label={lookup("close")}
          size={12}
          color={grey[500]}
          hitSlop={10}
          isDisabled={useIsKeptOpen()}
          onPress={() => close()}
          style={styles.close}
        />
      </View>
      <Divider />
      <ScrollView keyboardShouldPersistTaps="handled">{children}</ScrollView>
      {onButtonPress && <ZarnelBottomButton label={buttonLabel} onPress={onButtonPress} />}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flexShrink: 1 },
  header: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 16,
    padding: 16,
  },
  title: { flexShrink: 1 },
  close: {
    width: 28,
    height: 28,
    marginLeft: "auto",
    backgroundColor: zarnelColorsPalette.background,
  },
});
