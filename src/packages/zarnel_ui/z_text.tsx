import { createContext, type Ref, useContext } from "react";
import { Text, type TextProps } from "react-native";
import { type TextStyleName, textTheme } from "./tokens/text_theme";

const InsideText = createContext(false);

export interface ZTextProps extends TextProps {
  ref?: Ref<Text>;
  /** The text style of the theme; a text inside another one takes its surroundings' style unless one is given. */
  type?: TextStyleName;
}

/** Every text of the app: `<ZText type="titleSmall">…</ZText>`. */
export function ZText({ type, style, ...props }: ZTextProps) {
  const isInside = useContext(InsideText);
  const base = type ? textTheme[type] : isInside ? undefined : textTheme.bodyMedium;
  return (
    <InsideText value={true}>
      <Text {...props} style={[base, style]} />
    </InsideText>
  );
}
