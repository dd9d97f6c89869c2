import { useEffect, useState } from "react";
import { showCaptcha } from "@/app/captcha/show_captcha";
import { t } from "@/app/common/t";
import { AppConfigurationBloc } from "@/app/configuration/app_configuration_bloc";
import { CredentialsForm } from "@/app/credentials/credentials_form";
import { push } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { visibleSnackbar, ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { fetchAllCode } from "@/platform/all_code";
import { AuthorizationPage } from "../views/authorization_page";
import { BrandAppBar } from "../views/brand_app_bar";
import { cleanEmail, EmailField } from "../views/email_field";
import { TermsAndPrivacy } from "../views/terms_and_privacy";
import {
  LoginBloc,
  LoginButtonPressed,
  LoginFailure,
  LoginLoading,
  LoginRedirectUserExists,
  LoginRedirectUserNotExists,
  LoginSuccess,
  LoginWithGoogleOneTap,
  RecaptchaIsRequired,
} from "./login_bloc";
import { SocialLogins } from "./social_logins";

interface Props {
  /** Goes on to the page that was asked for; without it the page closes with true. */
  redirectRouteDelegate?: () => void;
}

export function LoginPage(props: Props) {
  return (
    <Provide all={[provide(LoginBloc, (read) => new LoginBloc(read(AuthenticationBloc)))]}>
      <LoginView {...props} />
    </Provide>
  );
}

function LoginView({ redirectRouteDelegate }: Props) {
  const bloc = useBloc(LoginBloc);
  const closePage = useClosePage();
  const form = useForm();
  const [email, setEmail] = useState("");
  const isLoading = useBlocState(bloc, (state) => state instanceof LoginLoading);
  const hasOneTap = useBlocState(AppConfigurationBloc, (state) => state.isGoogleOneTapEnabled);

  // Whoever signs in has something to do.
  useEffect(fetchAllCode, []);
  useEffect(() => {
    if (hasOneTap) bloc.add(new LoginWithGoogleOneTap());
  }, [bloc, hasOneTap]);

  useBlocListener(bloc, (_, state) => {
    if (state instanceof LoginLoading) visibleSnackbar.hide();
    if (state instanceof LoginFailure) {
      if (state.emailError) form.showErrors({ email: "" });
      if (state.error) ZarnelSnackbar.error(t(state.error));
    }
    if (state instanceof LoginRedirectUserExists) {
      push("/password_page", { email: state.email, name: state.name });
    }
    if (state instanceof LoginRedirectUserNotExists) {
      push("/verification_code", { email: state.email, token: state.token });
    }
    if (state instanceof RecaptchaIsRequired) {
      showCaptcha((token) => bloc.add(new LoginButtonPressed(state.email, token)));
    }
    if (state instanceof LoginSuccess) {
      if (redirectRouteDelegate) redirectRouteDelegate();
      else closePage(true);
    }
  });

  const submit = () => {
    if (!isLoading && form.validate()) bloc.add(new LoginButtonPressed(cleanEmail(email)));
  };

  return (
    <AuthorizationPage appBar={<BrandAppBar pageTitle={t("login")} />}>
      <SocialLogins isDisabled={isLoading} onLogin={(event) => bloc.add(event)} />
      <CredentialsForm form={form} onSubmit={submit}>
        <EmailField
          name="email"
          caption="Email"
          value={email}
          onChange={setEmail}
          autovalidateMode="disabled"
          textInputAction="next"
          onSubmitted={submit}
        />
        <ZarnelActionButton label={t("next")} isLoading={isLoading} onPress={submit} />
      </CredentialsForm>
      <TermsAndPrivacy beginning={t("by_logging_in_agree")} />
    </AuthorizationPage>
  );
}
