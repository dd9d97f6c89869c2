import { useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AppRouter } from "@/app/routing/app_router";
import { locate } from "@/core/locator";
import { settings } from "@/core/settings";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZRatingBar } from "@/packages/zarnel_ui/inputs/z_rating_bar";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { primary, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { openStorePage } from "@/platform/store_review";
import {
  AppRated,
  NeverAskAgain,
  RateAppBloc,
  RateLater,
  RatePromptSuccess,
  RatePromptVisible,
} from "./rate_app_bloc";

export function RateAppWidget() {
  const bloc = useBloc(RateAppBloc);
  const isVisible = useBlocState(RateAppBloc, (state) => state instanceof RatePromptVisible);
  const isMounted = useRef(false);
  // The question can stand in several feeds at once; the one that was answered goes on.
  const isAnsweredHere = useRef(false);

  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  const answer = (event: AppRated | RateLater) => {
    isAnsweredHere.current = true;
    bloc.add(event);
  };

  useBlocListener(RateAppBloc, (_, state) => {
    if (!(state instanceof RatePromptSuccess) || !isAnsweredHere.current) return;
    isAnsweredHere.current = false;
    if (state.status === "ratedLow") {
      const { supportEmail } = locate("environment");
      ZarnelSnackbar.plain(t("what_to_change"), 10_000, {
        dismissLabel: t("contact"),
        onDismissClick: () =>
          AppRouter.openInEmailClient(supportEmail, t("feedback_email_subject")),
      });
    } else if (state.status === "rateLater") {
      ZarnelSnackbar.plain(t("dont_show_again"), 5000, {
        dismissLabel: t("yes"),
        onDismissClick: () => bloc.add(new NeverAskAgain()),
      });
    } else if (state.status === "ratedHigh") {
      void openStorePage(settings.storePage)
        .catch(() => {})
        .then(() => {
          if (!isMounted.current) return;
          ZarnelSnackbar.success(t("thank_you_for_your_feedback"), { durationInMs: 10_000 });
        });
    }
  });

  if (!isVisible) return null;
  return (
    <View style={styles.prompt}>
      <ZText type="titleLarge" style={styles.title}>
        {t("rate_dialog_widget_title")}
      </ZText>
      <View style={styles.stars}>
        <ZRatingBar.large onRatingUpdate={(stars) => answer(new AppRated(stars))} />
      </View>
      <TextLink text={t("not_now")} alignment="flex-end" onTap={() => answer(new RateLater())} />
    </View>
  );
}

const styles = StyleSheet.create({
  prompt: { padding: 8 },
  title: {
    marginBottom: 12,
    textAlign: "center",
    fontWeight: "600",
    color: withOpacity(primary.main, 0.7),
  },
  stars: { flexDirection: "row", justifyContent: "center" },
});
