import {
  Children,
  createContext,
  type ReactNode,
  type Ref,
  useContext,
  useEffect,
  useEffectEvent,
} from "react";
import { AccessibilityInfo, Text, type TextProps } from "react-native";
import { type TextStyleName, textTheme } from "./tokens/text_theme";
import { useIsPageInFront } from "./use_is_page_in_front";

const InsideText = createContext(false);

export interface ZTextProps extends TextProps {
  ref?: Ref<Text>;
  /** The text style of the theme; a text inside another one takes its surroundings' style unless one is given. */
  type?: TextStyleName;
}

/** Android passes over soft hyphens unless the text asks for them. */
const hasSoftHyphen = (text: ReactNode) => typeof text === "string" && text.includes("\u00ad");

/**
 * Browsers that translate a page put elements of their own in place of its texts. React finds its way there only where
 * a text is alone in its element.
 */
function apart(children: ReactNode): ReactNode {
  const isText = (piece: ReactNode) => typeof piece === "string" || typeof piece === "number";
  const pieces = Children.toArray(children);
  if (pieces.every(isText)) return pieces.join("");
  return Children.map(children, (piece) => (isText(piece) ? <Text>{piece}</Text> : piece));
}

/**
 * Every text of the app: `<ZText type="titleSmall">…</ZText>`. Screen readers speak one of the role "alert" or
 * "status" when it appears, and one with `aria-live` when it changes.
 */
export function ZText({ type, style, children, ...given }: ZTextProps) {
  const props = { ...given, children: apart(children) };
  const isInside = useContext(InsideText);
  const base = type ? textTheme[type] : isInside ? undefined : textTheme.bodyMedium;
  const live = props["aria-live"] === "off" ? "none" : props["aria-live"];
  return (
    <InsideText value={true}>
      {/* A `Text` of React Native 0.86 doesn't know `aria-live` on the phone. Try without the second name when it is updated. */}
      <Text
        android_hyphenationFrequency={hasSoftHyphen(props.children) ? "normal" : undefined}
        {...props}
        accessibilityLiveRegion={live}
        style={[base, style]}
      />
      {(props.role === "alert" || props.role === "status") && <Spoken text={props.children} />}
    </InsideText>
  );
}

/**
 * Speaks on the phone, where the roles "alert" and "status" alone say nothing, and not from below another page.
 * The browser does so by itself.
 */
export function Spoken({ text }: { text: ReactNode }) {
  const isInFront = useIsPageInFront();
  const speak = useEffectEvent((news: ReactNode) => {
    if (isInFront && typeof news === "string") AccessibilityInfo.announceForAccessibility(news);
  });
  useEffect(() => speak(text), [text]);
  return null;
}
