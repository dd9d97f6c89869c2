import { useState } from "react";
import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { Validator } from "@/app/common/validator";
import { CredentialsForm } from "@/app/credentials/credentials_form";
import { PasswordField } from "@/app/credentials/password_field";
import { push } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { AuthorizationPage } from "../views/authorization_page";
import { BrandAppBar } from "../views/brand_app_bar";
import {
  GoBackToGatewayError,
  PasswordCubit,
  PasswordFailure,
  PasswordLoading,
  PasswordSuccess,
} from "./password_cubit";

interface Props {
  name: string;
  email: string;
}

export function PasswordPage(props: Props) {
  const create = provide(
    PasswordCubit,
    (read) => new PasswordCubit(read(AuthenticationBloc), props.email),
  );
  return (
    <Provide all={[create]}>
      <PasswordView {...props} />
    </Provide>
  );
}

function PasswordView({ name, email }: Props) {
  const cubit = useBloc(PasswordCubit);
  const closePage = useClosePage();
  const form = useForm();
  const [password, setPassword] = useState("");
  const isLoading = useBlocState(cubit, (state) => state instanceof PasswordLoading);

  useBlocListener(cubit, (_, state) => {
    if (state instanceof PasswordFailure) form.showErrors({ password: state.error });
    if (state instanceof GoBackToGatewayError) closePage();
    if (state instanceof PasswordSuccess) closePage(true);
  });

  const submit = () => {
    if (form.validate()) void cubit.login(password);
  };

  return (
    <AuthorizationPage appBar={<BrandAppBar pageTitle={t("password")} />}>
      <ZText type="titleLarge" style={styles.greeting}>
        {t("welcome_name", { args: [name] })}
      </ZText>
      <CredentialsForm form={form} username={email} onSubmit={submit}>
        <PasswordField
          name="password"
          caption={t("password")}
          value={password}
          onChange={setPassword}
          validator={(text) =>
            Validator.isEmptyField(text) ? t("required", { args: [t("password")] }) : undefined
          }
          autofocus
          textInputAction="go"
          onSubmitted={submit}
        />
        <ZarnelActionButton label={t("login")} isLoading={isLoading} onPress={submit} />
      </CredentialsForm>
      <TextLink
        text={t("forgot_password")}
        onTap={() => push("/request_reset_password", { name, email })}
      />
      <TextLink text={t("not_you")} onTap={() => closePage()} />
    </AuthorizationPage>
  );
}

const styles = StyleSheet.create({ greeting: { textAlign: "center" } });
