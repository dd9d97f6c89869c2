import { showEscrowLottery } from "@/app/campaigns/show_escrow_lottery";
import { Links, openArticle } from "@/app/common/help_articles";
import { DeepLinkBloc, HandleUri, parseLink } from "@/app/deep_links/deep_link_bloc";
import { AppRouter, push } from "@/app/routing/app_router";
import { Category } from "@/core/data/models/category";
import { locate } from "@/core/locator";
import type { Read } from "@/packages/bloc/scope";
import type { SlideTarget } from "./home_slides";

const places: Record<Extract<SlideTarget, string>, () => unknown> = {
  boxNowListings: () =>
    AppRouter.goToSearchPageWithSearchTermAndParams("", { couriers: "box-now" }),
  escrowLottery: showEscrowLottery,
  sell: () => push("/sell"),
  whyZarnel: () => openArticle(Links.whyZarnel),
  fashion: () =>
    AppRouter.goToSearchPageWithCategory(new Category({ id: "ov7xxl", name: "fashion" })),
  support: () => AppRouter.openInExternalWebView(locate("environment").supportMainPage),
};

export function openSlide(target: SlideTarget, read: Read): void {
  if (typeof target === "string") {
    places[target]();
    return;
  }
  const uri = parseLink(target.link);
  if (uri) read(DeepLinkBloc).add(new HandleUri(uri));
}
