import { useState } from "react";
import { View } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { InlineLink } from "../buttons/text_links";
import { primary } from "../tokens/colors";
import { ZText } from "../z_text";
import { MeasuredText } from "./measured_text";

interface ExpandableTextProps {
  text: string;
  /** How many lines show until the user asks for more. */
  lines?: number;
  linkColor?: string;
}

/** A long text of which the first lines show, with a link to the rest. */
export function ExpandableText({ text, lines = 4, linkColor = primary.main }: ExpandableTextProps) {
  const [isExpanded, setExpanded] = useState(false);
  const [cut, setCut] = useState<{ text: string; length: number | undefined }>();
  const showMore = lookup("show_more");
  const length = cut?.text === text ? cut.length : undefined;
  const isLong = length !== undefined;
  return (
    <View>
      <MeasuredText
        text={text}
        ending={`… ${showMore}`}
        lines={lines}
        onCut={(next) => setCut({ text, length: next })}
      />
      <ZText numberOfLines={isLong ? undefined : lines}>
        {isLong && !isExpanded ? `${text.slice(0, length)}… ` : text}
        {isLong && isExpanded && " "}
        {isLong && (
          <InlineLink
            text={isExpanded ? lookup("show_less") : showMore}
            onTap={() => setExpanded(!isExpanded)}
            style={{ color: linkColor }}
          />
        )}
      </ZText>
    </View>
  );
}
