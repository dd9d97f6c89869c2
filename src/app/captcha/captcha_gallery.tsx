import { useState } from "react";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { RecaptchaView } from "./recaptcha_view";

export function CaptchaGallery() {
  const [tokens, setTokens] = useState(0);
  return (
    <Sample name="RecaptchaView">
      <ZText aria-live="polite">{`Tokens: ${tokens}`}</ZText>
      <RecaptchaView onToken={() => setTokens((count) => count + 1)} />
    </Sample>
  );
}
