import { useNavigation, usePreventRemove } from "@react-navigation/native";
import { useEffect, useEffectEvent, useRef } from "react";
import { onBackButton } from "@/platform/back_button";
import { useScroll, useScrolled } from "./scroll";

/** Who goes back again within this time wants to leave, wherever the page has got to. */
const impatienceMs = 1000;

/** Within a scrolling page: who goes back gets to its top first, and leaves it from there. */
export function ScrollUpFirst() {
  const scroll = useScroll();
  const navigation = useNavigation();
  const isScrolled = useScrolled(({ offset }) => offset > 0);
  const lastTime = useRef(0);

  const scrollUp = () => {
    const isImpatient = Date.now() - lastTime.current < impatienceMs;
    lastTime.current = Date.now();
    if (!isImpatient) scroll.scrollToTop();
    return !isImpatient;
  };

  usePreventRemove(isScrolled, ({ data }) => {
    if (data.action.type !== "GO_BACK" || !scrollUp()) navigation.dispatch(data.action);
  });

  // The first page can't be removed: there the phone's button leaves the app.
  const onBack = useEffectEvent(
    () => scroll.offset > 0 && navigation.isFocused() && !navigation.canGoBack() && scrollUp(),
  );
  useEffect(() => onBackButton(() => onBack()), []);
  return null;
}
