import { AppRouter } from "@/app/routing/app_router";
import { icons } from "@/packages/zarnel_ui/icons";
import { t } from "./t";

/** What an empty list offers instead: a look at what others sell. */
export const exploreAction = (text: string) => ({
  text,
  actionLabel: t("explore"),
  actionIcon: icons.explore,
  onPressed: () => AppRouter.goToSearchPage(),
});
