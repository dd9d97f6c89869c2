import { push } from "@/app/routing/app_router";
import { Corner } from "./corner";
import { MenuButton } from "./menu_button";

/** The way to the menu for those whose account waits for confirmation. */
export function FloatingNavigationMenuUnconfirmed() {
  return (
    <Corner>
      <MenuButton onPress={() => push("/unconfirmed_navigation")} />
    </Corner>
  );
}
