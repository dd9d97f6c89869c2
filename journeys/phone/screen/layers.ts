import type { View } from "./view.ts";

const listensTo = /^on(Touch|Pointer|Click|Responder|StartShould|MoveShould)/;

/** React Native gives such a view a layer of its own, out of which no `zIndex` inside it leads. */
export const isLayer = ({ name, props }: View): boolean =>
  name !== "RCTView" ||
  props.collapsable === false ||
  props.overflow === "hidden" ||
  props.pointerEvents === "none" ||
  (props.opacity ?? 1) !== 1 ||
  (props.importantForAccessibility ?? "auto") !== "auto" ||
  [props.accessible, props.nativeID, props.transform, props.zIndex].some(Boolean) ||
  Object.keys(props).some((prop) => listensTo.test(prop) && props[prop]);

const isLook = /^(background|border(?!.*Radius)|boxShadow)/;

/** What has neither a layer nor a look only gives others their place: a phone has no view for it. */
export const isThere = (view: View): boolean =>
  isLayer(view) || Object.keys(view.props).some((prop) => isLook.test(prop) && view.props[prop]);

export const scrolls = ({ name }: View): boolean => /Scroll(?!Content)/.test(name);

/** A screen covers those below it, unless they shine through. */
export const screensInSight = (screens: readonly View[]): readonly View[] =>
  screens.slice(
    screens.findLastIndex(({ props }) => props.stackPresentation !== "transparentModal"),
  );
