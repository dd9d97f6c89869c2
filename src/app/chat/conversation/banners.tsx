import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { UserDetails } from "@/core/data/models/user";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

const reasons = {
  temporary_banned: "user_banned_cases.other_user_is_temp_banned",
  permanent_banned: "user_banned_cases.other_user_is_perm_banned",
} as const;

export function UserNotAvailableBanner({ user }: { user: UserDetails }) {
  const reason = user.availability?.unavailableReason as keyof typeof reasons | undefined;
  const text = (reason && reasons[reason]) ?? "user_banned_cases.other_user_is_banned";
  return (
    <UserIsBlockedBanner
      article={t("user_banned_cases.article")}
      name={t("user_banned_cases.user_name", { args: [user.name] })}
      body={t(text)}
    />
  );
}

export function UserHasLeftBanner({ user }: { user: UserDetails | undefined }) {
  return (
    <UserIsBlockedBanner
      article={t("chat_terminated.article")}
      name={t("chat_terminated.username", { args: [user?.name ?? ""] })}
      body={t("chat_terminated.body")}
    />
  );
}

interface UserIsBlockedBannerProps {
  article: string;
  name: string;
  body: string;
}

function UserIsBlockedBanner({ article, name, body }: UserIsBlockedBannerProps) {
  return (
    <View style={styles.banner}>
      <ZText>
        {article} <ZText style={styles.name}>{name}</ZText> {body}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { padding: 12, backgroundColor: colors.warningBackground },
  name: { fontWeight: "700" },
});
