import { type ReactNode, useEffect } from "react";
import { StyleSheet } from "react-native";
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
  /** The pages, out of reach while something is open above them. */
  children: ReactNode;
}

/** The one place where sheets and dialogs appear: above the pages. */
export function OverlayHost({ onBackButton, children }: OverlayHostProps) {
  const overlays = useBlocState(openOverlays);
  const front = frontOf(overlays);
  const isOpen = front !== undefined;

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
      <Layer isCovered={isOpen} style={styles.pages}>
        {children}
      </Layer>
      {overlays.map((overlay) => (
        <Layer
          key={overlay.id}
          isCovered={overlay !== front}
          style={[StyleSheet.absoluteFill, overlay.isBehind && styles.behind]}
        >
          {overlay.options.kind === "menu" ? (
            <MenuView overlay={overlay} anchor={overlay.options.anchor} />
          ) : (
            <OverlayView overlay={overlay} />
          )}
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
