import { t } from "@/app/common/t";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_bottom_sheet";
import { RecaptchaView } from "./recaptcha_view";

/** Lets people prove that they are no machine, and gives the first token that comes of it. */
export function showCaptcha(onToken: (token: string) => void): void {
  let isPassed = false;
  const { close } = showZarnelModalBottomSheet(
    () => (
      <ZarnelBottomSheet title={t("captcha")}>
        <RecaptchaView
          onToken={(token) => {
            if (isPassed) return;
            isPassed = true;
            onToken(token);
            close();
          }}
        />
      </ZarnelBottomSheet>
    ),
    {
      isScrollControlled: true,
      isDismissible: "onlyByBackButton",
      enableDrag: false,
      style: { maxHeight: "90%" },
    },
  );
}
