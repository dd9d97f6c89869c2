/*
 * Gives the sheets around an order one common look, with a title on top, scrolling content, and an
 * optional part at the foot. OrderSheet lays out the content, and showOrderSheet opens whatever
 * the given function builds, normally something that renders an OrderSheet.
 */
import type { ReactNode, Ref } from "react";
import { type ScrollView, StyleSheet } from "react-native";
import { useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelDraggableBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_draggable_bottom_sheet";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface OrderSheetProps {
  title: string;
  /** Stays in sight at the foot of the sheet. */
  bottom?: ReactNode;
  /**
   * Lets the owner scroll the content, for example to an error at its end.
   */
  scrollingPart?: Ref<ScrollView>;
  children: ReactNode;
}

/**
 * Without a bottom part the content gets 24 of padding at its end, so that the last line doesn't
 * touch the edge of the sheet.
 */
export function OrderSheet({ title, bottom, scrollingPart, children }: OrderSheetProps) {
  return (
    <ZarnelDraggableBottomSheet
      header={
        <ZText {...useOverlayTitle()} type="titleMedium">
          {title}
        </ZText>
      }
      bottom={bottom}
      scrollingPart={scrollingPart}
      contentStyle={[styles.content, !bottom && styles.end]}
    >
      {children}
    </ZarnelDraggableBottomSheet>
  );
}

export const showOrderSheet = (build: () => ReactNode) =>
  showZarnelModalBottomSheet(build, { isScrollControlled: true });

const styles = StyleSheet.create({
  content: { alignItems: "stretch", gap: 12 },
  end: { paddingBottom: 24 },
});
