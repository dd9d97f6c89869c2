import { StyleSheet } from "react-native";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface StepLinkProps {
  words?: string;
  text: string;
  isUnderlined?: boolean;
  onTap: () => void;
}

export function StepLink({ words, text, isUnderlined = false, onTap }: StepLinkProps) {
  return (
    <ZText style={styles.line}>
      {words && `${words} `}
      <LinkTextSpan
        text={text}
        textDecoration={isUnderlined ? "underline" : "none"}
        onTap={onTap}
      />
    </ZText>
  );
}

const styles = StyleSheet.create({ line: { textAlign: "center" } });
