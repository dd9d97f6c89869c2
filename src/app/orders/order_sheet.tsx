import type { ComponentProps, ReactNode } from "react";
import { StyleSheet } from "react-native";
import { useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import {
  showZarnelDialog,
  showZarnelModalBottomSheet,
} from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelAlertDialog } from "@/packages/zarnel_ui/overlays/zarnel_alert_dialog";
import { ZarnelDraggableBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_draggable_bottom_sheet";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface OrderSheetProps {
  title: string;
  /** Stays in sight at the foot. */
  bottom?: ReactNode;
  children: ReactNode;
}

/** The inside of the sheets that an order's steps open. */
export function OrderSheet({ title, bottom, children }: OrderSheetProps) {
  return (
    <ZarnelDraggableBottomSheet
      header={
        <ZText {...useOverlayTitle()} type="titleMedium">
          {title}
        </ZText>
      }
      bottom={bottom}
      contentStyle={[styles.content, !bottom && styles.end]}
    >
      {children}
    </ZarnelDraggableBottomSheet>
  );
}

export const showOrderSheet = (build: () => ReactNode) =>
  showZarnelModalBottomSheet(build, { isScrollControlled: true });

/** Does it only after a yes. */
export async function confirm(
  question: Omit<ComponentProps<typeof ZarnelAlertDialog>, "onConfirm" | "onCancel">,
  act: () => unknown,
): Promise<void> {
  const { result } = showZarnelDialog(() => <ZarnelAlertDialog {...question} />);
  if (await result) act();
}

const styles = StyleSheet.create({
  content: { alignItems: "stretch", gap: 12 },
  end: { paddingBottom: 24 },
});
