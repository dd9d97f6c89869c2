import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import {
  type ApiResponseException,
  ResourceNotFoundFailure,
} from "@/packages/zarnel_api/api_exception";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { icons } from "@/packages/zarnel_ui/icons";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { goHome } from "./page_buttons";

interface Props {
  /** Without one nobody knows why. */
  exception?: ApiResponseException;
  onRetry: () => void;
}

/** Stands in place of what couldn't be loaded of a listing, or isn't there any more. */
export function ProductUnavailable({ exception, onRetry }: Props) {
  const message = exception?.failure.getError ?? "something_went_wrong";
  if (!(exception instanceof ResourceNotFoundFailure)) {
    return <RetryBlock message={message} onRetry={onRetry} />;
  }
  return (
    <View role="alert" style={styles.missing}>
      <ZIcon icon={icons.search} size={48} color={grey[500]} />
      <ZText type="titleSmall" style={styles.message}>
        {t(message)}
      </ZText>
      <ZarnelActionButton label={t("home")} icon={icons.home} isCompact onPress={goHome} />
    </View>
  );
}

const styles = StyleSheet.create({
  missing: { alignItems: "center", gap: 20, padding: 24 },
  message: { textAlign: "center" },
});
