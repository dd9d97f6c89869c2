import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { popUntil } from "@/app/routing/app_router";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { AuthorizationPage } from "../views/authorization_page";
import {
  ConfirmRequest,
  RequestResetPasswordBloc,
  RequestSend,
  RequestSending,
  ResetRequestFailed,
} from "./request_reset_password_bloc";

interface Props {
  name: string;
  email: string;
}

export function RequestResetPasswordPage({ name, email }: Props) {
  return (
    <Provide all={[provide(RequestResetPasswordBloc, () => new RequestResetPasswordBloc(email))]}>
      <RequestResetPasswordView name={name} />
    </Provide>
  );
}

function RequestResetPasswordView({ name }: Pick<Props, "name">) {
  const bloc = useBloc(RequestResetPasswordBloc);
  const isLoading = useBlocState(bloc, (state) => state instanceof RequestSending);

  useBlocListener(bloc, (_, state) => {
    if (state instanceof ResetRequestFailed) ZarnelSnackbar.error(t(state.exception.message));
    if (state instanceof RequestSend) {
      ZarnelSnackbar.success(t("password_reset_link_sent"));
      popUntil("/");
    }
  });

  return (
    <AuthorizationPage appBar={<ZAppBar title={t("reset_password")} />}>
      <ZText type="titleLarge" style={styles.centred}>
        {t("hello_name", { args: [name] })}
      </ZText>
      <ZText style={styles.centred}>{t("forgot_your_password_explanation")}</ZText>
      <ZarnelActionButton
        label={t("send_reset_email")}
        isLoading={isLoading}
        isCompact
        style={styles.button}
        onPress={() => bloc.add(new ConfirmRequest())}
      />
    </AuthorizationPage>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: "center" },
  button: { alignSelf: "flex-end" },
});
