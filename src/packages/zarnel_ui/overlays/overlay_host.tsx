import { type ReactNode, useEffect } from "react";
import { KeyboardAvoidingView, StyleSheet } from "react-native";
import { Provide } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { onEscapeKey } from "./focus";
import { Layer } from "./layer";
import { MenuView } from "./menu_view";
import { frontOf, openOverlays } from "./open_overlays";
import { OverlayView } from "./overlay_view";
import { TooltipHost } from "./tooltip_host";

interface OverlayHostProps {
  /** How to hear the phone's back button; a listener that answers true keeps the page below from closing. */
  onBackButton: (listener: () => boolean) => () => void;
  /** The pages, out of reach while something is open above them. They end where the keyboard begins. */
  children: ReactNode;
}

/** The one place where sheets and dialogs appear: above the pages. */
export function OverlayHost({ onBackButton, children }: OverlayHostProps) {
  const overlays = useBlocState(openOverlays);
  const isOpen = frontOf(overlays) !== undefined;
  // What is leaving still takes the taps, so that the second one of a double tap hits nothing below.
  const top = overlays.findLast((each) => !each.isBehind);

  useEffect(() => {
    if (!isOpen) return;
    const dismiss = () => openOverlays.dismissFront();
    const stops = [onBackButton(dismiss), onEscapeKey(dismiss)];
    return () => {
      for (const stop of stops) stop();
    };
  }, [isOpen, onBackButton]);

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
            {overlay.options.kind === "menu" ? (
              <MenuView overlay={overlay} anchor={overlay.options.anchor} />
            ) : (
              <OverlayView overlay={overlay} />
            )}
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
