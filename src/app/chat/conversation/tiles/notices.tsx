import { StyleSheet, View } from "react-native";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { UserRating } from "@/app/people/user_rating";
import { AppRouter, push } from "@/app/routing/app_router";
import type { Message } from "@/core/data/models/message";
import { locate } from "@/core/locator";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { icons } from "@/packages/zarnel_ui/icons";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { useParticipants, useSenderName } from "../participants";

interface NoticeProps {
  message: Message;
}

export function BeginningOfConversation() {
  return <ZText style={styles.beginning}>{t("beginning_of_conversation")}</ZText>;
}

export function SafeTransactionNotice() {
  return (
    <View style={styles.paragraphs}>
      <ZText>
        {t("safe_transaction_notice.text")}{" "}
        <LinkTextSpan
          text={t("safe_transaction_notice.link")}
          onTap={() => openArticle(Links.tradingTips)}
        />
        .
      </ZText>
      <ZText>
        {t("escrow_service_enforcement.text")}{" "}
        <LinkTextSpan
          text={t("escrow_service_enforcement.link")}
          onTap={() => openArticle(Links.whatIsGuaranteedTransactions)}
        />
        .
      </ZText>
    </View>
  );
}

/** The marketplace remarks this on the message above. */
export function AnnotationMessage({ message: { annotations } }: NoticeProps) {
  return (
    <View style={styles.lines}>
      <ZText type="titleLarge">{t("message_annotation_title")}</ZText>
      {annotations.map(({ message }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
        <View key={index} style={styles.annotation}>
          <ZHtml
            html={annotations.length > 1 ? `${index + 1}. ${message}` : message}
            onLinkTap={AppRouter.openInExternalWebView}
          />
        </View>
      ))}
    </View>
  );
}

/** The other person introduces themselves, as far as anything is known about them. */
export function UserGreetingMessage() {
  const { otherSubscriber: user } = useParticipants();
  if (!user) return <ZText>{t("hi_i_am")}</ZText>;
  const { id, name, reviews, placeLabel, lastSeenAt } = user;
  return (
    <View style={styles.lines}>
      <ZText>
        {t("hi_i_am")}
        <ZText style={styles.bold}>{name}</ZText>
      </ZText>
      {reviews && (
        <UserRating
          averageRating={reviews.rating ?? ""}
          reviewsCount={reviews.count ?? 0}
          onTap={() => push("/user_reviews", { sellerId: id })}
        />
      )}
      {placeLabel && <ZText>{placeLabel}</ZText>}
      {lastSeenAt && (
        <ZText>
          {t("last_seen")}{" "}
          <ZText style={styles.bold}>
            {DateTimeHelper.formatToDateOnly(lastSeenAt, locate("environment").locale)}
          </ZText>
        </ZText>
      )}
    </View>
  );
}

export function AdPhoneRevealedNotice({ message }: NoticeProps) {
  const name = useSenderName(message);
  return (
    <View style={styles.row}>
      <ZIcon icon={icons.phone} size={18} />
      <ZText style={styles.rowText}>
        <ZText style={styles.bold}>{name}</ZText>: {t("revealed_your_phone_number")}
      </ZText>
    </View>
  );
}

export function AutoResponseVacationModeMessage({ message }: NoticeProps) {
  const { expiresAt } = message.vacationMsgBody;
  const end = DateTimeHelper.formatToDateMonthOnly(expiresAt, locate("environment").locale);
  return <ZText>{t("vacation_mode.auto_response_message", { args: [end] })}</ZText>;
}

/** Stands for a kind of message that this version of the app doesn't know. */
export function UnsupportedResponseBody({ message }: NoticeProps) {
  const { user, otherSubscriber } = useParticipants();
  return (
    <View style={styles.lines}>
      {otherSubscriber && !message.isUser(user.id) && (
        <ZText style={styles.bold}>
          {t("user_messaged_you", { args: [otherSubscriber.name] })}
        </ZText>
      )}
      <ZText>{t("unsupported_message_type")}</ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  beginning: { marginTop: 60, textAlign: "center" },
  paragraphs: { gap: 10 },
  lines: { gap: 4 },
  annotation: { padding: 16 },
  bold: { fontWeight: "700" },
  row: { flexDirection: "row", gap: 5 },
  rowText: { flexShrink: 1, color: grey.main },
});
