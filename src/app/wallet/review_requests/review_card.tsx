import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import type { ReviewRequest } from "@/core/data/models/review_request";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { SecondaryButton } from "@/packages/zarnel_ui/buttons/secondary_button";
import { scaledLines } from "@/packages/zarnel_ui/screen_size";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { TransactionItemWithUserAvatar } from "./transaction_item_with_user_avatar";

/** Leads to what was said about the purchase or sale. */
export function ReviewCard({ request }: { request: ReviewRequest }) {
  const { id, subject, isPending, otherUser, currentUserReview } = request;
  const bundle = subject.order?.itemBundle;
  const open = () => push("/review_request", { reviewRequestId: id });
  return (
    <View style={styles.card}>
      <View style={styles.texts}>
        {bundle && (
          <ZText type="labelLarge" numberOfLines={2} style={styles.title}>
            {bundle.title}
          </ZText>
        )}
        <ZText type="bodyLarge" numberOfLines={scaledLines(1)} style={styles.name}>
          {otherUser.name}
        </ZText>
        {isPending && !currentUserReview ? (
          <PrimaryButton.filled
            label={t("review_now")}
            isPadded
            onPress={open}
            style={styles.action}
          />
        ) : (
          <SecondaryButton.outlined
            label={t("review_details")}
            onPress={open}
            style={styles.action}
          />
        )}
      </View>
      {bundle && (
        <TransactionItemWithUserAvatar
          itemImage={bundle.image}
          itemsCount={bundle.itemsCount}
          avatar={otherUser.avatar}
          isSuperSeller={otherUser.superSeller}
          size={80}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: "row", alignItems: "center", gap: 36, padding: 16 },
  texts: { flex: 1, gap: 8 },
  title: { color: grey.main },
  name: { color: grey[700] },
  action: { alignSelf: "flex-start", marginTop: 4 },
});
