/*
 * Tells the user that a listing couldn't be shown, in one of two ways. A listing that the server
 * doesn't know gets a message and a way home, since asking again would hardly help. Other
 * failures, and those without an exception, get a retry that loads the listing afresh through
 * ProductBloc.
 */
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { ResourceNotFoundFailure } from "@/packages/zarnel_api/api_exception";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { icons } from "@/packages/zarnel_ui/icons";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { goHome } from "./page_buttons";
import { ProductBloc } from "./product_bloc";
import { LoadProduct } from "./product_event";
import type { UnavailableProduct } from "./product_state";

/** Stands in place of what couldn't be loaded of a listing, or isn't there any more. */
export function ProductUnavailable({ state }: { state: UnavailableProduct }) {
  const page = useBloc(ProductBloc);
  const message = state.exception?.failure.getError ?? "something_went_wrong";
  // Taken from what the page was opened with, because a state of this kind holds no loaded product
  // to ask.
  const { id, placeholderImageUrl } = page.opened;
  // An undefined exception isn't an instance of anything, so it takes the retry branch with the
  // general message.
  if (!(state.exception instanceof ResourceNotFoundFailure)) {
    const retry = () => page.add(new LoadProduct(id, placeholderImageUrl));
    return <RetryBlock message={message} onRetry={retry} />;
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
