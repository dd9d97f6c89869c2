import type { View } from "./screen/view.ts";

/**
 * Gives what the app tells screen readers and TalkBack doesn't say. A browser gets `role` and `aria-*` as they are;
 * on the phone React Native passes them on component by component.
 */
export const unheard = (views: readonly View[]): string[] =>
  views.flatMap(reached).flatMap((view) => {
    const fault = faultOf(view);
    return fault ? [`${fault}: ${wordsOf(view) || JSON.stringify(view.props)}`] : [];
  });

function faultOf(view: View): string | undefined {
  const { name, props } = view;
  const { accessibilityLabel, accessibilityLiveRegion, placeholder, role } = props;
  if (props["aria-label"] && !accessibilityLabel) return `The ${name} has no name`;
  if (name === "AndroidTextInput") {
    // TalkBack says the text or else the placeholder, and the field's own label only where there is neither.
    if (props.accessibilityLabelledBy)
      return accessibilityLabel ? "The field is named twice while it is empty" : undefined;
    return props.secureTextEntry || accessibilityLabel === placeholder
      ? undefined
      : "The field's name isn't said";
  }
  if (name !== "RCTView") return undefined;
  if (props.focusable && !wordsOf(view)) return "The control says nothing";
  const isWhole = role === "heading" || accessibilityLiveRegion;
  return isWhole && !holdsTogether(view) ? `The ${role ?? "live region"} isn't there` : undefined;
}

const effect =
  /^(accessible|elevation|importantFor|nativeID|on(?!Layout|Accessibility)|opacity|transform|zIndex)/;

/**
 * React Native makes no view of what only lays out its children, and puts the children beside one that only has a
 * colour or a border (ViewShadowNode.cpp).
 */
const holdsTogether = ({ props }: View) =>
  props.collapsable === false ||
  props.overflow === "hidden" ||
  props.pointerEvents === "none" ||
  Object.entries(props).some(([name, value]) => value && effect.test(name));

const reached = (view: View): View[] =>
  view.props.display === "none" || view.props.importantForAccessibility === "no-hide-descendants"
    ? []
    : [view, ...view.children.flatMap(reached)];

const wordsOf = (view: View): string =>
  reached(view)
    .map(({ props }) => props.accessibilityLabel ?? props.text ?? "")
    .join(" ")
    .trim();
