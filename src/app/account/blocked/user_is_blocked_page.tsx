import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedOut } from "@/app/session/authentication_event";
import { locate } from "@/core/locator";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import type { UserBlockedException } from "@/packages/zarnel_api/api_exception";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function UserIsBlockedPage({ exception }: { exception: UserBlockedException }) {
  const { bottom } = useSafeAreaInsets();
  const { blockedExpiresAt, blockedIp, blockedUserId } = exception;
  return (
    <View style={styles.page}>
      <ZAppBar title={t("account_is_blocked")} hasBackButton={false} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.banner}>
          {blockedExpiresAt ? (
            <UserTempBlockedBanner
              formattedExpiry={DateTimeHelper.format(
                blockedExpiresAt,
                locate("environment").locale,
              )}
            />
          ) : (
            <UserBlockedBanner />
          )}
        </View>
        <View style={[styles.footer, { paddingBottom: 20 + bottom }]}>
          <UserBlockedFooter ip={blockedIp} userId={blockedUserId} />
          <LogOutLink />
        </View>
      </ScrollView>
    </View>
  );
}

function UserTempBlockedBanner({ formattedExpiry }: { formattedExpiry: string }) {
  return (
    <>
      <ZText style={styles.bold}>{t("user_temp_blocked_banner.header")}</ZText>
      <ZText>{t("user_temp_blocked_banner.body_part_1")}</ZText>
      <ZText style={styles.bold}>
        {t("user_temp_blocked_banner.body_part_2", { args: [formattedExpiry] })}
      </ZText>
      <ZText>{t("user_temp_blocked_banner.body_part_3")}</ZText>
      <ZText>{t("user_temp_blocked_banner.body_part_4.list_header")}</ZText>
      <Bullets
        items={[
          t("user_temp_blocked_banner.body_part_4.list_item_1"),
          t("user_temp_blocked_banner.body_part_4.list_item_2"),
          t("user_temp_blocked_banner.body_part_4.list_item_3"),
          t("user_temp_blocked_banner.body_part_4.list_item_4"),
        ]}
      />
    </>
  );
}

function UserBlockedBanner() {
  return (
    <>
      <ZText style={styles.bold}>{t("user_blocked_banner.header")}</ZText>
      <ZText>{t("user_blocked_banner.body_part_1")}</ZText>
      <ZText>{t("user_blocked_banner.body_part_2.list_header")}</ZText>
      <Bullets
        items={[
          t("user_blocked_banner.body_part_2.list_item_1"),
          t("user_blocked_banner.body_part_2.list_item_2"),
          t("user_blocked_banner.body_part_2.list_item_3"),
        ]}
      />
    </>
  );
}

const Bullets = ({ items }: { items: readonly string[] }) => (
  <View style={styles.bullets}>
    {items.map((item) => (
      <View key={item} style={styles.bullet}>
        <ZText>• </ZText>
        <ZText style={styles.item}>{item}</ZText>
      </View>
    ))}
  </View>
);

function UserBlockedFooter({ ip, userId }: { ip: string; userId: string | undefined }) {
  return (
    <>
      <ZText style={styles.bold}>{t("what_should_i_do")}</ZText>
      <ZText>{t("banned_by_mistake")}</ZText>
      <View>
        <ZText selectable style={styles.number}>
          # {t("user_ip", { args: [ip] })}
        </ZText>
        {userId !== undefined && (
          <ZText selectable style={styles.number}>
            # {t("user_id", { args: [userId] })}
          </ZText>
        )}
      </View>
    </>
  );
}

function LogOutLink() {
  const session = useBloc(AuthenticationBloc);
  const isSignedIn = useBlocState(session, (state) => state.user !== undefined);
  if (!isSignedIn) return null;
  return (
    <TextLink
      text={t("logout")}
      style={textTheme.bodyLarge}
      onTap={() => session.add(LoggedOut.byTap())}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { flexGrow: 1, justifyContent: "space-between" },
  banner: { padding: 20, gap: 12 },
  bullets: { gap: 6, paddingLeft: 8 },
  bullet: { flexDirection: "row" },
  item: { flex: 1 },
  bold: { fontWeight: "700" },
  footer: { gap: 12, paddingHorizontal: 20, paddingTop: 20 },
  number: { color: grey[800] },
});
