import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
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

/** What such a sheet is opened with. It stays as high as it is, however many points are found. */
export const pickupPointSheet = { isScrollControlled: true, style: { height: "90%" } } as const;

export function PickupPointSheet({ title, onSelect, children }: Props) {
  return (
    <View style={styles.sheet}>
      <SheetHeader title={title} />
      <ScrollPage>
        <View style={styles.content}>{children}</View>
      </ScrollPage>
      <ZarnelBottomButton label={t("select")} onPress={onSelect} />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { flex: 1 },
  content: { padding: 16 },
});
