import { useNavigation, usePreventRemove } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { onBackButton } from "@/platform/back_button";
import { useScroll, useScrolled } from "./scroll";

/** Within a scrolling page, whoever goes back gets to its top first, and leaves it from there. */
export function ScrollUpFirst() {
  const scroll = useScroll();
  const navigation = useNavigation();
  const isScrolled = useScrolled(({ offset }) => offset > 0);

  usePreventRemove(isScrolled, ({ data }) => {
    if (data.action.type === "GO_BACK") scroll.scrollToTop();
    else navigation.dispatch(data.action);
  });

  // The first page can't be removed: there the phone's button leaves the app.
  const onBack = useEffectEvent(() => {
    const isHere = navigation.isFocused() && !navigation.canGoBack();
    if (!isHere || scroll.offset === 0) return false;
    scroll.scrollToTop();
    return true;
  });
  useEffect(() => onBackButton(() => onBack()), []);
  return null;
}
