import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { locate } from "@/core/locator";
import { EmbeddedPage } from "@/packages/zarnel_ui/feedback/embedded_page";

interface RecaptchaViewProps {
  /** The page may send several tokens; the first one counts. */
  onToken: (token: string) => void;
}

export const RecaptchaView = ({ onToken }: RecaptchaViewProps) => (
  <View style={styles.view}>
    <EmbeddedPage
      address={locate("environment").recaptchaUrl}
      title={t("captcha")}
      channel="captchaHandler"
      onMessage={onToken}
    />
  </View>
);

const styles = StyleSheet.create({
  // A scrolling view gives its content no height, and the captcha's pictures need this much.
  view: { flex: 1, minHeight: 520 },
});
