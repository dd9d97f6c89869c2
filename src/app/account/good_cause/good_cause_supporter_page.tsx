import { ScrollView, StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { pushPage } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshUser } from "@/app/session/authentication_event";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZSwitch } from "@/packages/zarnel_ui/inputs/z_switch";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { GoodCauseSupporterBagde } from "./good_cause_supporter_badge_view";
import { GoodCauseSupporterCubit } from "./good_cause_supporter_cubit";

export function GoodCauseSupporterPage() {
  const create = provide(GoodCauseSupporterCubit, (read) => {
    const { user } = read(AuthenticationBloc).state;
    return new GoodCauseSupporterCubit(user?.isGoodCauseSupporter ?? false);
  });
  return (
    <Provide all={[create]}>
      <GoodCauseSupporter />
    </Provide>
  );
}

GoodCauseSupporterPage.route = () =>
  pushPage(() => <GoodCauseSupporterPage />, { for: "confirmed" });

function GoodCauseSupporter() {
  return (
    <View style={styles.page}>
      <ZAppBar title={t("good_cause_supporter.user_settings_title")} />
      <ScrollView contentContainerStyle={styles.content}>
        <ZText type="bodyLarge">{t("good_cause_supporter.page.how_it_works")}</ZText>
        <TextLink
          text={t("good_cause_supporter.page.learn_more")}
          alignment="flex-start"
          onTap={() => openArticle(Links.moreAboutCharity)}
        />
        <ToggleGoodCauseSupporter />
        <GoodCauseSupporterBagde borderRadius={8} />
      </ScrollView>
    </View>
  );
}

function ToggleGoodCauseSupporter() {
  const cubit = useBloc(GoodCauseSupporterCubit);
  const { isGoodCauseSupporter, isLoading } = useBlocState(cubit);
  const session = useBloc(AuthenticationBloc);

  useBlocListener(cubit, (_, { error }) => {
    if (error) ZarnelSnackbar.error(t(error.message));
  });

  const toggle = async (isSupporter: boolean) => {
    await cubit.toggleSwitch(isSupporter);
    session.add(new RefreshUser());
  };

  return (
    <ZSwitch
      label={t("good_cause_supporter.page.switch_true")}
      value={isGoodCauseSupporter}
      onChanged={toggle}
      isFirst
    >
      {isLoading ? (
        <Spinner style={styles.spinner} />
      ) : (
        <ZText>{t(`good_cause_supporter.page.switch_${isGoodCauseSupporter}`)}</ZText>
      )}
    </ZSwitch>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { gap: 16, padding: 16 },
  spinner: { alignSelf: "flex-start" },
});
