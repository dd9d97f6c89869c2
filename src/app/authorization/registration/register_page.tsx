import { useState } from "react";
import { StyleSheet } from "react-native";
import { FailedMessage, GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { t } from "@/app/common/t";
import { Validator } from "@/app/common/validator";
import { CredentialsForm } from "@/app/credentials/credentials_form";
import { PasswordField } from "@/app/credentials/password_field";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { AuthorizationPage } from "../views/authorization_page";
import { BrandAppBar } from "../views/brand_app_bar";
import { TermsAndPrivacy } from "../views/terms_and_privacy";
import {
  type AcceptedCode,
  RegisterBloc,
  RegisterComplete,
  RegisterFailure,
  RegisterSubmitting,
  SubmitRegistration,
} from "./register_bloc";

export function RegisterPage(accepted: AcceptedCode) {
  const create = provide(
    RegisterBloc,
    (read) => new RegisterBloc(read(AuthenticationBloc), accepted),
  );
  return (
    <Provide all={[create]}>
      <RegisterView email={accepted.email} />
    </Provide>
  );
}

function RegisterView({ email }: Pick<AcceptedCode, "email">) {
  const bloc = useBloc(RegisterBloc);
  const globalMessages = useBloc(GlobalMessagesBloc);
  const closePage = useClosePage();
  const form = useForm();
  const [name, setName] = useState("");
  const [password, setPassword] = useState("");
  const isLoading = useBlocState(bloc, (state) => state instanceof RegisterSubmitting);

  useBlocListener(bloc, (_, state) => {
    if (state instanceof RegisterComplete) closePage(true);
    if (state instanceof RegisterFailure) {
      const { failure, message } = state.exception;
      if (failure.code === "go_back_to_gateway") return closePage();
      form.showErrors(failure.errors);
      globalMessages.add(new FailedMessage(message));
    }
  });

  const submit = () => {
    if (!isLoading && form.validate()) bloc.add(new SubmitRegistration(name, password));
  };

  return (
    <AuthorizationPage appBar={<BrandAppBar pageTitle={t("register")} before={t("join")} />}>
      <ZText type="titleLarge" style={styles.title}>
        {t("complete_registration_in_zarnel")}
      </ZText>
      <CredentialsForm form={form} username={email} onSubmit={submit}>
        <CustomTextFormField
          name="name"
          caption={t("name")}
          hintText={t("name")}
          value={name}
          onChange={setName}
          validator={(text) => (text ? undefined : t("required", { args: [t("name")] }))}
          autofillHints="name"
          textCapitalization="words"
          textInputAction="next"
        />
        <PasswordField
          name="password"
          isNew
          caption={t("password")}
          hintText={t("type_password")}
          value={password}
          onChange={setPassword}
          validator={(text) => Validator.validatePassword("password", text)}
          textInputAction="go"
          onSubmitted={submit}
        />
        <ZarnelActionButton
          label={t("complete_registration")}
          isLoading={isLoading}
          onPress={submit}
        />
      </CredentialsForm>
      <TermsAndPrivacy beginning={t("by_registering_agree")} />
    </AuthorizationPage>
  );
}

const styles = StyleSheet.create({
  title: { textAlign: "center" },
});
