import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { locate } from "@/core/locator";
import { EmbeddedPage } from "@/packages/zarnel_ui/feedback/embedded_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";

interface RecaptchaViewProps {
  /** The page may send several tokens; the first one counts. */
  onToken: (token: string) => void;
}

export function RecaptchaView({ onToken }: RecaptchaViewProps) {
  const [isLoading, setIsLoading] = useState(true);
  return (
    <View style={styles.view}>
      <EmbeddedPage
        address={locate("environment").recaptchaUrl}
        title={t("captcha")}
        channel="captchaHandler"
        onMessage={onToken}
        onLoaded={() => setIsLoading(false)}
      />
      {isLoading && (
        <View style={StyleSheet.absoluteFill}>
          <CentredSpinner />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // A scrolling view gives its content no height, and the captcha's pictures need this much.
  view: { flex: 1, minHeight: 520 },
});
