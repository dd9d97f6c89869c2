import { StyleSheet, View } from "react-native";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { t } from "@/app/common/t";
import { AppRouter, push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedOut } from "@/app/session/authentication_event";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { User } from "@/core/data/models/user";
import { useBloc } from "@/packages/bloc/provide";
import { ZCard } from "@/packages/zarnel_ui/cards/z_card";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { DeleteAccountDialog } from "./deletion/delete_account_dialog";
import { GoodCauseSupporterPage } from "./good_cause/good_cause_supporter_page";
import { LeavingTile, UserAccountTile } from "./user_account_tile";

export function AccountSettings({ user }: { user: AuthenticatedUser }) {
  const session = useBloc(AuthenticationBloc);
  const logOut = () => session.add(LoggedOut.byTap());
  return (
    <ZCard elevation={2} style={styles.card}>
      <UserAccountTile
        title={t("good_cause_supporter.user_settings_title")}
        onTap={() => GoodCauseSupporterPage.route()}
      />
      <VacationModeListTile endsAt={user.vacationMode?.expiresAt} />
      <UserAccountTile
        title={t("my_profile")}
        onTap={() => AppRouter.goToSearchPageWithSeller(User.fromAuthenticatedUser(user))}
      />
      <UserAccountTile
        title={t("billing_details")}
        onTap={() => push("/payments_overview", { tabIndex: 3 })}
      />
      <UserAccountTile
        title={t("user_privacy_settings.title")}
        onTap={() => push("/privacy_consent_page")}
      />
      <UserAccountTile title={t("blocked_users")} onTap={() => push("/blocked_users")} />
      <LeavingTile title={t("logout")} icon={icons.logOut} onTap={logOut} />
      <LeavingTile
        title={t("terminate_account")}
        onTap={() => DeleteAccountDialog.show({ userHasPassword: user.hasPassword ?? false })}
      />
    </ZCard>
  );
}

function VacationModeListTile({ endsAt }: { endsAt: Date | undefined }) {
  return (
    <UserAccountTile
      title={t("vacation_mode.user_settings.title")}
      onTap={() => push("/vacationModeRoute")}
    >
      {endsAt && (
        <View
          role="img"
          aria-label={t("vacation_mode.user_settings.vacation_mode_status.on", {
            args: [DateTimeHelper.formatToDateMonthOnly(endsAt)],
          })}
          style={styles.dot}
        />
      )}
    </UserAccountTile>
  );
}

const styles = StyleSheet.create({
  card: { margin: 0, borderRadius: 0 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.success },
});
