import { useEffect, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshUser } from "@/app/session/authentication_event";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { LoadingPage } from "@/packages/zarnel_ui/feedback/loading_page";
import { RetryPage } from "@/packages/zarnel_ui/feedback/retry_page";
import { DateField } from "@/packages/zarnel_ui/inputs/date_field";
import { ZSwitch } from "@/packages/zarnel_ui/inputs/z_switch";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { useLastUser } from "../use_last_user";
import { VacationModeCubit } from "./vacation_mode_cubit";

/** Only the server's record tells of a vacation, the copy that the device keeps doesn't. */
export function VacationModePage() {
  const user = useLastUser();
  const [known, setKnown] = useState<AuthenticatedUser>();
  if (user && user !== known && !user.isFromLocalStorage) setKnown(user);
  if (!user) return <LoadingPage />;
  if (!known || known.id !== user.id) return <UnknownVacationMode />;

  const { id, vacationMode } = known;
  const create = provide(VacationModeCubit, () => new VacationModeCubit(vacationMode?.expiresAt));
  return (
    <Provide key={`${id} ${vacationMode?.expiresAt?.getTime()}`} all={[create]}>
      <VacationMode />
    </Provide>
  );
}

function UnknownVacationMode() {
  const session = useBloc(AuthenticationBloc);
  const [isLoading, setLoading] = useState(true);
  useEffect(() => {
    if (isLoading) void session.completeUser().then(() => setLoading(false));
  }, [isLoading, session]);
  return (
    <View style={styles.page}>
      <ZAppBar title={t("vacation_mode.user_settings.title")} />
      {isLoading ? (
        <CentredSpinner />
      ) : (
        <RetryPage message="something_went_wrong" onRetry={() => setLoading(true)} />
      )}
    </View>
  );
}

function VacationMode() {
  const cubit = useBloc(VacationModeCubit);
  const { isVacationModeActive, vacationExpiresAt, isLoading, canSubmit } = useBlocState(cubit);
  const session = useBloc(AuthenticationBloc);
  const closePage = useClosePage();

  useBlocListener(cubit, (_, { error, isProcessDone }) => {
    if (error) tellFailure(error);
    if (!isProcessDone) return;
    session.add(new RefreshUser());
    closePage();
    ZarnelSnackbar.success(t("vacation_mode.user_settings.proccess_completed"));
  });

  return (
    <View style={styles.page}>
      <ZAppBar title={t("vacation_mode.user_settings.title")} />
      <ScrollView contentContainerStyle={styles.content}>
        <ZText type="titleMedium" style={styles.title}>
          {t("vacation_mode.user_settings.body.title")}
        </ZText>
        <ZText>
          {`${t("vacation_mode.user_settings.body.text")} `}
          <LinkTextSpan
            text={t("vacation_mode.user_settings.body.link")}
            onTap={() => openArticle(Links.vacationModeFaq)}
          />
        </ZText>
        <ZSwitch
          label={t("vacation_mode.user_settings.title")}
          value={isVacationModeActive}
          onChanged={(isOn) => cubit.setVacationModeStatus(isOn)}
          isFirst
        >
          <ZText style={isVacationModeActive && styles.on}>
            {statusText(isVacationModeActive, vacationExpiresAt)}
          </ZText>
        </ZSwitch>
        {isVacationModeActive && (
          <DateField
            caption={t("vacation_mode.user_settings.vacation_mode_status.return_date")}
            hintText={noDate}
            pattern="dd/MM"
            value={vacationExpiresAt}
            firstDate={dayFromNow(1)}
            lastDate={dayFromNow(59)}
            onChanged={canSubmit ? (date) => cubit.updateVacationDate(date) : undefined}
          />
        )}
        {canSubmit && (
          <ZarnelActionButton
            label={t("save_changes")}
            isLoading={isLoading}
            isDisabled={isVacationModeActive && !vacationExpiresAt}
            onPress={() => void cubit.submitVacationMode()}
          />
        )}
      </ScrollView>
    </View>
  );
}

const noDate = "DD/MM";

function statusText(isOn: boolean, endsAt: Date | undefined): string {
  if (!isOn) return t("vacation_mode.user_settings.vacation_mode_status.off");
  return endsAt
    ? t("vacation_mode.user_settings.vacation_mode_status.on", {
        args: [DateTimeHelper.formatToDateMonthOnly(endsAt)],
      })
    : t("vacation_mode.user_settings.vacation_mode_status.on_default", { args: [noDate] });
}

/** Counted by the calendar, since a day on which the clock changes is longer or shorter. */
function dayFromNow(days: number): Date {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() + days);
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { gap: 16, padding: 16 },
  title: { color: colors.darkBlue },
  on: { fontWeight: "700" },
});
