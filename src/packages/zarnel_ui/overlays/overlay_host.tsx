import { type ReactNode, useEffect } from "react";
import { KeyboardAvoidingView, StyleSheet } from "react-native";
import { Provide } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { lookup } from "@/packages/localization/localization";
import { viewOnDemand } from "@/packages/on_demand/view_on_demand";
import { holdFirstPage, onBackButton } from "@/platform/back_button";
import { onEscapeKey } from "@/platform/escape_key";
import { Layer } from "./layer";
import { frontOf, openOverlays } from "./open_overlays";
import { TooltipHost } from "./tooltip_host";
import { ZarnelSnackbar } from "./zarnel_snackbar";

/** How overlays move weighs more than home, which does without. */
export const OverlayView = viewOnDemand(
  () => import("./overlay_view"),
  "OverlayView",
  undefined,
  ({ overlay }) => {
    openOverlays.closeOverlay(overlay.id);
    openOverlays.remove(overlay.id);
    ZarnelSnackbar.error(lookup("no_network_error"));
  },
);

/**
 * The one place where sheets and dialogs appear: above the pages, which are out of reach meanwhile. The
 * pages end where the keyboard begins.
 */
export function OverlayHost({ children }: { children: ReactNode }) {
  const overlays = useBlocState(openOverlays);
  const front = frontOf(overlays);
  const isOpen = front !== undefined;
  const isDismissible = Boolean(front?.options.isDismissible);
  // What is leaving still takes the taps, so that the second one of a double tap hits nothing below.
  const top = overlays.findLast((each) => !each.isBehind);

  useEffect(() => {
    if (isDismissible) holdFirstPage();
  }, [isDismissible]);
  useEffect(() => {
    if (!isOpen) return;
    const dismiss = () => openOverlays.dismissFront();
    const stops = [onBackButton(dismiss), onEscapeKey(dismiss)];
    return () => {
      for (const stop of stops) stop();
    };
  }, [isOpen]);

  return (
    <>
      <Layer isCovered={top !== undefined} style={styles.pages}>
        <KeyboardAvoidingView behavior="padding" style={styles.pages}>
          {children}
        </KeyboardAvoidingView>
      </Layer>
      {overlays.map((overlay) => (
        <Layer
          key={overlay.id}
          isCovered={overlay !== top || overlay.isLeaving}
          style={[StyleSheet.absoluteFill, overlay.isBehind && styles.behind]}
        >
          <Provide seesBelow>
            <OverlayView overlay={overlay} />
          </Provide>
        </Layer>
      ))}
      <TooltipHost />
    </>
  );
}

const styles = StyleSheet.create({
  pages: { flex: 1 },
  behind: { display: "none" },
});
