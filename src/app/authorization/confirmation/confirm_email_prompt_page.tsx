import { StyleSheet } from "react-native";
import { t, tHtml } from "@/app/common/t";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { icons } from "@/packages/zarnel_ui/icons";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { AuthorizationPage } from "../views/authorization_page";
import { FloatingNavigationMenuUnconfirmed } from "./floating_navigation_menu_unconfirmed";
import {
  ConfirmationEmailError,
  ConfirmationEmailSent,
  ResendConfirmationBloc,
  ResendConfirmationEmail,
  SendingConfirmationEmail,
} from "./resend_confirmation_bloc";

export function ConfirmEmailPrompt({ email }: { email: string }) {
  return (
    <Provide all={[provide(ResendConfirmationBloc, () => new ResendConfirmationBloc())]}>
      <AuthorizationPage
        appBar={<ZAppBar title={t("confirm_your_email")} />}
        floating={<FloatingNavigationMenuUnconfirmed />}
      >
        <ZText type="titleLarge" style={styles.centred}>
          {t("confirm_your_email")}
        </ZText>
        <ZHtml
          html={tHtml("we_have_sent_confirmation_mail", { args: [email] })}
          style={styles.centred}
        />
        <ZText style={styles.centred}>{t("if_didnt_receive")}</ZText>
        <ResendVerificationActionButton />
      </AuthorizationPage>
    </Provide>
  );
}

function ResendVerificationActionButton() {
  const bloc = useBloc(ResendConfirmationBloc);
  const isLoading = useBlocState(bloc, (state) => state instanceof SendingConfirmationEmail);

  useBlocListener(bloc, (_, state) => {
    if (state instanceof ConfirmationEmailError) ZarnelSnackbar.error(t(state.exception.message));
    if (state instanceof ConfirmationEmailSent) {
      const dismissal = { dismissLabel: t("ok"), onDismissClick() {} };
      ZarnelSnackbar.plain(t("confirmation_email_sent"), 5000, dismissal);
    }
  });

  const resend = () => {
    if (!(bloc.state instanceof SendingConfirmationEmail)) bloc.add(new ResendConfirmationEmail());
  };
  return (
    <ZarnelOutlinedButton
      label={t("resend_verification_email")}
      icon={icons.email}
      isLoading={isLoading}
      onPress={resend}
    />
  );
}

const styles = StyleSheet.create({ centred: { textAlign: "center" } });
