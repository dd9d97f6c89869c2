import { useIsFocused, useNavigationState } from "@react-navigation/native";
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { AccountConfirmationIntermediatePage } from "@/app/authorization/confirmation/account_confirmation_intermediate_page";
import { CampaignDialogPresenter } from "@/app/campaigns/campaign_dialog_presenter";
import {
  AppConfigurationBloc,
  type AppConfigurationState,
} from "@/app/configuration/app_configuration_bloc";
import { showVersionUpdateDialog } from "@/app/configuration/show_version_update_dialog";
import { DeepLinksRouterWidget } from "@/app/deep_links/deep_links_router_view";
import { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import { frontRoute, push } from "@/app/routing/app_router";
import { useRouteObserver } from "@/app/routing/use_page";
import { RestorableSellFlowListener } from "@/app/selling/restorable_sell_flow_view";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useVisitorChange } from "@/app/session/visitor";
import { locate } from "@/core/locator";
import { Provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { UnseenHeading } from "@/packages/zarnel_ui/unseen_heading";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { exitApp } from "@/platform/app_exit";
import { resumed } from "@/platform/lifecycle";
import { FacebookRetentionCubit } from "./facebook_retention_cubit";
import { showFirstRunPrompts } from "./first_run_prompts";
import { HomeBody } from "./home_body";
import { homeContainers } from "./home_containers";
import { HomePageSearchBar } from "./home_page_search_bar";

/**
 * Where the app begins. Below a page that was opened by its address its content waits until it is
 * seen, and its questions until nothing stands in front.
 */
export function HomeScreen() {
  usePageTitle("");
  useRequiredUpdate();
  useRetention();
  useOwnHearts();
  const hasBeenSeen = useHasBeen(useIsInSight());
  const hasBeenInFront = useHasBeen(useIsFocused());
  return (
    <DeepLinksRouterWidget>
      {hasBeenSeen && <CampaignDialogPresenter />}
      {hasBeenSeen && <Home />}
      {hasBeenInFront && <FirstTasks />}
    </DeepLinksRouterWidget>
  );
}

/** Home lies below all pages, so it sees everybody sign in. */
function useOwnHearts() {
  const session = useBloc(AuthenticationBloc);
  useVisitorChange(() => {
    if (!session.state.user) return;
    const recalled = locate("repository").recallFavorites();
    recalled.catch(() => {}); // they come with the next listings
  });
}

/** The confirmation of an account is a dialog: the page below it stays in sight. */
function useIsInSight(): boolean {
  const isInFront = useIsFocused();
  const isDialogInFront = useNavigationState(
    ({ routes }) => routes.at(-1)?.name === "/confirm_account",
  );
  return isInFront || isDialogInFront;
}

function useHasBeen(isNow: boolean): boolean {
  const [hasBeen, setHasBeen] = useState(isNow);
  if (isNow && !hasBeen) setHasBeen(true);
  return hasBeen;
}

function FirstTasks() {
  useFirstRunPrompts();
  useRedirection();
  return <RestorableSellFlowListener />;
}

function Home() {
  const visit = useVisit();
  return (
    <AccountConfirmationIntermediatePage>
      {() => (
        <Provide key={visit} all={homeContainers}>
          <View style={styles.page}>
            <UnseenHeading text="Zarnel" />
            <ZAppBar
              title={<HomePageSearchBar />}
              hasBackButton={false}
              isTitleCentred={false}
              backgroundColor={colors.white}
              statusBarIcons="dark"
            />
            <FloatingNavigationMenu />
            <HomeBody />
          </View>
        </Provide>
      )}
    </AccountConfirmationIntermediatePage>
  );
}

function useRequiredUpdate() {
  const configuration = useBloc(AppConfigurationBloc);
  useBlocListener(configuration, (_, state) => checkVersion(state));
  // A phone only puts the app away when it exits. Whoever returns without the update is asked again.
  useEffect(() => {
    const subscription = resumed.subscribe(() => checkVersion(configuration.state));
    return () => subscription.unsubscribe();
  }, [configuration]);
}

function checkVersion({ isUpdateRequired }: AppConfigurationState): void {
  if (!isUpdateRequired) return;
  showVersionUpdateDialog("app_update_dialog.new_version_required_body", {
    isRequired: true,
    onCancel: exitApp,
  });
}

function useFirstRunPrompts() {
  const environments = useBloc(AppEnvironmentCubit);
  useEffect(() => {
    let isGone = false;
    void showFirstRunPrompts(environments, () => isGone);
    return () => {
      isGone = true;
    };
  }, [environments]);
}

function useRetention() {
  useEffect(() => {
    const retention = new FacebookRetentionCubit();
    retention.logUserRetention();
    retention.close();
  }, []);
}

/** Goes on with the purchase for which the user changed to this country. */
function useRedirection() {
  const environments = useBloc(AppEnvironmentCubit);
  useEffect(() => {
    const { redirectionRouteData } = environments.state;
    if (!redirectionRouteData) return undefined;
    const timer = setTimeout(() => {
      environments.clearRedirection();
      push("/buy_it_now", redirectionRouteData.arguments as { adId: string });
    });
    return () => clearTimeout(timer);
  }, [environments]);
}

/**
 * Changes when somebody signs in or out: the feeds are made for each person. Who was sent to sign in
 * from a listing comes back to it, and not to other feeds.
 */
function useVisit(): number {
  const [visit, setVisit] = useState(0);
  const [leftFor, setLeftFor] = useState<string>();
  useRouteObserver({ didPushNext: () => setLeftFor(frontRoute()) });
  useVisitorChange((last) => {
    if (last !== "nobody" || leftFor === "/navigation") setVisit(visit + 1);
  });
  return visit;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
});
