import { StyleSheet } from "react-native";
import { LinkTextSpan, TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface StepLinkProps {
  words?: string;
  text: string;
  isUnderlined?: boolean;
  onTap: () => void;
}

export function StepLink({ words, text, isUnderlined = false, onTap }: StepLinkProps) {
  const link = { text, onTap, textDecoration: isUnderlined ? "underline" : "none" } as const;
  if (!words) return <TextLink {...link} style={textTheme.bodyMedium} />;
  return (
    <ZText style={styles.line}>
      {`${words} `}
      <LinkTextSpan {...link} />
    </ZText>
  );
}

const styles = StyleSheet.create({ line: { textAlign: "center" } });
