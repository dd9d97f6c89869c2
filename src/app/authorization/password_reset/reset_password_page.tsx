import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { shortestPassword } from "@/app/common/validator";
import { CredentialsForm } from "@/app/credentials/credentials_form";
import { PasswordField } from "@/app/credentials/password_field";
import { popUntil } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { AuthorizationPage } from "../views/authorization_page";
import { cleanEmail, EmailField } from "../views/email_field";
import { OpenLinkAgain } from "../views/open_link_again";
import {
  ConfirmReset,
  PasswordReset,
  PasswordResetting,
  ResetFailed,
  ResetPasswordBloc,
} from "./reset_password_bloc";

export function ResetPasswordPage({ token }: { token?: string }) {
  const create = provide(
    ResetPasswordBloc,
    (read) => new ResetPasswordBloc(read(AuthenticationBloc), token),
  );
  if (!token) return <OpenLinkAgain title={t("reset_password")} />;
  return (
    <Provide all={[create]}>
      <ResetPasswordView />
    </Provide>
  );
}

function ResetPasswordView() {
  const bloc = useBloc(ResetPasswordBloc);
  const form = useForm();
  const [email, setEmail] = useState("");
  const [password, setPassword] = useState("");
  const isLoading = useBlocState(bloc, (state) => state instanceof PasswordResetting);

  useBlocListener(bloc, (_, state) => {
    if (state instanceof ResetFailed) {
      form.showErrors(state.exception.failure.errors);
      ZarnelSnackbar.error(t(state.exception.message));
    }
    if (state instanceof PasswordReset) {
      ZarnelSnackbar.success(t("password_successful_reset"));
      popUntil("/");
    }
  });

  const submit = () => {
    if (!isLoading && form.validate()) bloc.add(new ConfirmReset(cleanEmail(email), password));
  };

  return (
    <AuthorizationPage
      appBar={<ZAppBar title={t("reset_password")} />}
      backgroundColor={colors.background}
    >
      <View style={styles.card}>
        <CredentialsForm form={form} onSubmit={submit}>
          <EmailField
            name="email"
            caption="Email"
            value={email}
            onChange={setEmail}
            textInputAction="next"
          />
          <PasswordField
            name="password"
            isNew
            caption={t("new_password")}
            value={password}
            onChange={setPassword}
            validator={(text) =>
              text.length < shortestPassword
                ? t("short_field", { args: [t("new_password"), shortestPassword] })
                : undefined
            }
            textInputAction="go"
            onSubmitted={submit}
          />
          {isLoading ? (
            <Spinner />
          ) : (
            <ZarnelActionButton label={t("reset_password")} onPress={submit} />
          )}
        </CredentialsForm>
      </View>
    </AuthorizationPage>
  );
}

const styles = StyleSheet.create({
  card: { gap: 20, padding: 30, borderRadius: 8, backgroundColor: colors.white },
});
