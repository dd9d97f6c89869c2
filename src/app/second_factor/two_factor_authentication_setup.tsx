import { type ReactNode, useEffect } from "react";
import { StyleSheet } from "react-native";
import { ZPhoneField } from "@/app/common/inputs/z_phone_field";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { CodeField } from "./code_field";
import { StepLink } from "./step_link";
import { StepSheet, showSteps } from "./step_sheet";
import {
  TwoFactorAuthenticationSetupCubit,
  type TwoFactorAuthSteps,
} from "./two_factor_authentication_setup_cubit";

interface Props {
  /** The checksum of the action that asked for the set-up. */
  actionChecksum?: string;
}

export function TwoFactorAuthenticationSetup({ actionChecksum }: Props) {
  const create = provide(
    TwoFactorAuthenticationSetupCubit,
    () => new TwoFactorAuthenticationSetupCubit(actionChecksum),
  );
  return (
    <Provide all={[create]}>
      <Wizard />
    </Provide>
  );
}

TwoFactorAuthenticationSetup.show = (actionChecksum?: string) =>
  showSteps(() => <TwoFactorAuthenticationSetup actionChecksum={actionChecksum} />);

function Wizard() {
  const cubit = useBloc(TwoFactorAuthenticationSetupCubit);
  const currentStep = useBlocState(cubit, (state) => state.currentFlowStep);
  const close = useCloseOverlay();

  useBlocListener(cubit, (previous, next) => {
    const { error, setupAlreadyDone, isUnexpectedError } = next;
    if (error && error !== previous.error && (setupAlreadyDone || isUnexpectedError)) {
      tellFailure(error);
      if (setupAlreadyDone) close();
    }
    if (next.setupIsCompleted) close(next.saaResult);
  });

  const Step = steps[currentStep];
  return <Step key={currentStep} />;
}

const steps: Readonly<Record<TwoFactorAuthSteps, () => ReactNode>> = {
  onboardingPage: OnBoardingScreen,
  pendingEmailVerification: EmailVerificationStep,
  inputPhoneNumber: PhoneVerificationStep,
  pendingPhoneVerification: SMSCodeVerificationStep,
};

function useStep() {
  const cubit = useBloc(TwoFactorAuthenticationSetupCubit);
  const state = useBlocState(cubit);
  const email = useBlocState(AuthenticationBloc, ({ user }) => user?.email ?? "");
  const button = {
    isLoading: state.isLoading,
    isDisabled: !state.canSubmit,
    onPress: () => cubit.goToNextStep(),
  };
  return { cubit, state, email, button };
}

function OnBoardingScreen() {
  const { button } = useStep();
  return (
    <StepSheet
      title={t("2fa_setup.intro_screen.title")}
      body={t("2fa_setup.intro_screen.body")}
      label={t("2fa_setup.intro_screen.cta")}
      {...button}
    />
  );
}

function EmailVerificationStep() {
  const { cubit, state, email, button } = useStep();
  useEffect(() => void cubit.sendEmailVerificationCode({ resendEmailCode: false }), [cubit]);
  return (
    <StepSheet
      title={t("2fa_setup.verify_email.title")}
      body={t("2fa_setup.verify_email.body", { args: [email] })}
      label={t("2fa_setup.verify_email.cta")}
      {...button}
    >
      {state.resendEmailCode && !state.error && (
        <ZarnelCard.warning role="alert" text={t("2fa_setup.verify_email.code_resent")} />
      )}
      <CodeField
        code={state.emailVerificationCode}
        error={state.emailCodeValidationError}
        isFixed={state.isLoading}
        onChange={(code) => cubit.updateEmailVerificationCode(code)}
      />
      <StepLink
        words={t("2fa_setup.verify_email.subnote")}
        text={t("2fa_setup.verify_email.link")}
        onTap={() => void cubit.sendEmailVerificationCode({ resendEmailCode: true })}
      />
    </StepSheet>
  );
}

function PhoneVerificationStep() {
  const { cubit, state, button } = useStep();
  const { phoneValidationError } = state;
  return (
    <StepSheet
      title={t("2fa_setup.verify_phone.title")}
      body={t("2fa_setup.verify_phone.body")}
      label={t("2fa_setup.verify_phone.cta")}
      {...button}
    >
      <ZPhoneField
        initialValue={state.phoneNumber}
        errorText={phoneValidationError && t(phoneValidationError)}
        onChange={(phone) => cubit.updatePhoneNumber(phone)}
        autovalidateMode="disabled"
      />
      <ZText type="bodySmall" style={styles.subnote}>
        {t("2fa_setup.verify_phone.subnote")}
      </ZText>
    </StepSheet>
  );
}

function SMSCodeVerificationStep() {
  const { cubit, state, email, button } = useStep();
  return (
    <StepSheet
      title={t("2fa_setup.sms_code.title")}
      body={t("2fa_setup.sms_code.body", { args: [email] })}
      label={t("2fa_setup.sms_code.cta")}
      {...button}
    >
      <CodeField
        code={state.smsVerificationCode}
        error={state.smsCodeValidationError}
        isFixed={state.isLoading}
        onChange={(code) => cubit.updateSMSVerificationCode(code)}
      />
      <StepLink
        text={t("2fa_setup.sms_code.link")}
        isUnderlined
        onTap={() => cubit.goToPhoneInputStep()}
      />
    </StepSheet>
  );
}

const styles = StyleSheet.create({ subnote: { color: grey[700], textAlign: "center" } });
