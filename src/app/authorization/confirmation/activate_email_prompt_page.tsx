import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { CredentialsForm } from "@/app/credentials/credentials_form";
import { popUntil } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { AuthorizationPage } from "../views/authorization_page";
import { cleanEmail, EmailField } from "../views/email_field";
import {
  ActivateEmailBloc,
  EmailActivated,
  EmailActivating,
  EmailActivationFailed,
  SubmitEmail,
} from "./activate_email_bloc";
import { FloatingNavigationMenuUnconfirmed } from "./floating_navigation_menu_unconfirmed";

export function ActivateEmailPrompt() {
  const create = provide(
    ActivateEmailBloc,
    (read) => new ActivateEmailBloc(read(AuthenticationBloc)),
  );
  return (
    <Provide all={[create]}>
      <ActivateEmailView />
    </Provide>
  );
}

function ActivateEmailView() {
  const bloc = useBloc(ActivateEmailBloc);
  const form = useForm();
  const [email, setEmail] = useState("");
  const isLoading = useBlocState(bloc, (state) => state instanceof EmailActivating);

  useBlocListener(bloc, (_, state) => {
    if (state instanceof EmailActivationFailed) {
      form.showErrors(state.exception.failure.errors);
      tellFailure(state.exception);
    }
    if (state instanceof EmailActivated) {
      ZarnelSnackbar.success(t("activation_email_notice"));
      popUntil("/");
    }
  });

  const submit = () => {
    if (!isLoading && form.validate()) bloc.add(new SubmitEmail(cleanEmail(email)));
  };

  return (
    <AuthorizationPage
      appBar={<ZAppBar title={t("confirm_your_email")} />}
      floating={<FloatingNavigationMenuUnconfirmed />}
    >
      <ZText type="titleLarge" style={styles.centred}>
        {t("confirm_your_email")}
      </ZText>
      <ZText style={styles.centred}>{t("account_created_successfully_confirm_email")}</ZText>
      <CredentialsForm form={form} onSubmit={submit}>
        <View style={styles.field}>
          <EmailField
            name="email"
            hintText="Email"
            value={email}
            onChange={setEmail}
            validator={undefined}
            textInputAction="done"
            onSubmitted={submit}
          />
          <ZText type="bodySmall" style={styles.promise}>
            {t("no_email_sharing")}
          </ZText>
        </View>
        <ZarnelActionButton
          label={t("confirm_your_email")}
          isLoading={isLoading}
          onPress={submit}
        />
      </CredentialsForm>
    </AuthorizationPage>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: "center" },
  field: { gap: 6 },
  promise: { marginHorizontal: 12, color: grey[500] },
});
