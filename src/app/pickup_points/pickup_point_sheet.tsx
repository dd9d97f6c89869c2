import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { t } from "@/app/common/t";
import { SheetHeader } from "@/app/common/views/sheet_header";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";

interface Props {
  title: string;
  /** Undefined while nothing is chosen. */
  onSelect: (() => void) | undefined;
  children: ReactNode;
}

export function PickupPointSheet({ title, onSelect, children }: Props) {
  const { height } = useWindowDimensions();
  return (
    <View style={[styles.sheet, { height: 0.9 * height }]}>
      <SheetHeader title={title} />
      <ScrollPage>
        <View style={styles.content}>{children}</View>
      </ScrollPage>
      <ZarnelBottomButton label={t("select")} onPress={onSelect} />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flexShrink: 1 },
  content: { padding: 16 },
});
