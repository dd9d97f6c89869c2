import { useEffect } from "react";
import { StyleSheet } from "react-native";
import { ZPinCodeTextField } from "@/app/common/inputs/z_pin_code_text_field";
import { t, tHtml } from "@/app/common/t";
import { CredentialsForm } from "@/app/credentials/credentials_form";
import { useClosePage, useReplacePage } from "@/app/routing/use_page";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan, TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { visibleSnackbar, ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { forbidScreenshots } from "@/platform/error_reporting";
import { AuthorizationPage } from "../views/authorization_page";
import { BrandAppBar } from "../views/brand_app_bar";
import { incompleteCode, VerificationCodeCubit } from "./verification_code_cubit";

interface Props {
  token: string;
  email: string;
}

export function VerificationCodePage({ token, email }: Props) {
  return (
    <Provide all={[provide(VerificationCodeCubit, () => new VerificationCodeCubit(token))]}>
      <VerificationCodeView email={email} />
    </Provide>
  );
}

function VerificationCodeView({ email }: Pick<Props, "email">) {
  const cubit = useBloc(VerificationCodeCubit);
  const { code, error, isSubmitting, isSubmitted } = useBlocState(cubit);
  const closePage = useClosePage();
  const replace = useReplacePage();
  const form = useForm();
  useEffect(forbidScreenshots, []);

  useBlocListener(cubit, (previous, next) => {
    if (next.error && next.error !== previous.error && next.error !== incompleteCode) {
      ZarnelSnackbar.error(t(next.error.message));
      if (next.error.code === "go_back_to_gateway") closePage();
    }
    if (next.isSubmitting) visibleSnackbar.hide();
    if (next.codeResent) ZarnelSnackbar.success(t("verification_code_resent"));
    if (next.isSubmitted && !previous.isSubmitted) {
      const { token, code: verificationCode = "" } = next;
      replace("/register", { token, verificationCode, email });
    }
  });

  const submit = () => void cubit.submitVerificationCode();
  const codeError = error?.getValidationError("confirmation_code");

  return (
    <AuthorizationPage appBar={<BrandAppBar pageTitle={t("verification_code_6_digits")} />}>
      <ZText type="titleLarge" style={styles.centred}>
        {t("check_email_for_code")}
      </ZText>
      <ZHtml
        html={tHtml("we_have_sent_verification_to", { args: [email] })}
        style={styles.centred}
      />
      <CredentialsForm form={form} onSubmit={submit}>
        <ZPinCodeTextField
          initialCode={code}
          onChange={(next) => cubit.updateCode(next)}
          errorText={codeError && t(codeError)}
        />
        <ZarnelActionButton
          label={t("verify_next")}
          isLoading={isSubmitting}
          isDisabled={isSubmitted}
          onPress={submit}
        />
      </CredentialsForm>
      <ZText style={styles.centred}>
        {t("didnt_receive_anything")}{" "}
        <LinkTextSpan text={t("resend_code")} onTap={() => void cubit.resendVerificationCode()} />
      </ZText>
      <TextLink text={t("not_you")} onTap={() => closePage()} />
    </AuthorizationPage>
  );
}

const styles = StyleSheet.create({ centred: { textAlign: "center" } });
