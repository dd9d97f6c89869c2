import { Corner } from "@/app/menu/navigation_menu/corner";
import { MenuButton } from "@/app/menu/navigation_menu/menu_button";
import { push } from "@/app/routing/app_router";

export function FloatingNavigationMenuUnconfirmed() {
  return (
    <Corner>
      <MenuButton onPress={() => push("/unconfirmed_navigation")} />
    </Corner>
  );
}
