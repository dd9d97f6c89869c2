import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import type { Message } from "@/core/data/models/message";
import { isOrderStep, MessageType } from "@/core/data/models/message_type";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { orderSteps } from "../../order_steps";
import { useSenderName } from "../participants";

/** The marketplace says whether it is up to the reader to do something now. */
export function OrderStepBody({ message }: { message: Message }) {
  const { hasCTA, getTransactionId: orderId, getReviewRequestId: reviewRequestId } = message;
  const name = useSenderName(message);
  if (!isOrderStep(message.type)) return null;
  const { text, tells, asks, action } = orderSteps[message.type];
  const isReview = message.type === MessageType.userReviewRequest;
  const open = () => {
    if (isReview && reviewRequestId) push("/review_request", { reviewRequestId });
    if (!isReview && orderId) push("/order", { orderId });
  };
  const Button = hasCTA ? ZarnelActionButton : ZarnelOutlinedButton;
  const label = (hasCTA && action) || (isReview ? "see_reviews" : "see_transaction");
  return (
    <View style={styles.column}>
      <ZText>
        <ZText style={styles.name}>{name}</ZText>: {tells ? tells(message) : t(text)}
        {hasCTA && asks?.(message)}
      </ZText>
      <Button isSmall label={t(label)} onPress={open} style={styles.button} />
      {hasCTA && !isReview && <NeedHelpButton />}
    </View>
  );
}

function NeedHelpButton() {
  const open = () => openArticle(Links.guaranteedTransactions);
  return <TextLink text={t("need_help")} alignment="flex-start" onTap={open} />;
}

const styles = StyleSheet.create({
  column: { gap: 5 },
  name: { fontWeight: "700" },
  button: { marginTop: 7 },
});
