import { pageOnDemand } from "@/app/routing/page_on_demand";

/** A page of its own for pictures, to be swiped through and looked at from near. */
export const FullscreenSlideShow = pageOnDemand(() => import("./slide_show"), "SlideShow");
