import { DialogView } from "./dialog_view";
import { DoubleTapShield } from "./double_tap_shield";
import { DrawerView } from "./drawer_view";
import { MenuView } from "./menu_view";
import type { Overlay } from "./open_overlays";
import { SheetView } from "./sheet_view";
import { TourView } from "./tour_view";

export const OverlayView = ({ overlay }: { overlay: Overlay }) => (
  <>
    <Kind overlay={overlay} />
    <DoubleTapShield />
  </>
);

function Kind({ overlay }: { overlay: Overlay }) {
  const { options } = overlay;
  switch (options.kind) {
    case "sheet":
      return <SheetView overlay={overlay} options={options} />;
    case "dialog":
      return <DialogView overlay={overlay} />;
    case "drawer":
      return <DrawerView overlay={overlay} />;
    case "menu":
      return <MenuView overlay={overlay} anchor={options.anchor} />;
    case "tour":
      return <TourView overlay={overlay} />;
  }
}
