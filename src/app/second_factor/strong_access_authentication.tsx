import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { CodeField } from "./code_field";
import { StepLink } from "./step_link";
import { StepSheet, showSteps } from "./step_sheet";
import { StrongAccessAuthCubit } from "./strong_access_auth_cubit";

interface Props {
  actionChecksum: string;
}

export function StrongAccessAuthentication({ actionChecksum }: Props) {
  const create = provide(StrongAccessAuthCubit, () => new StrongAccessAuthCubit(actionChecksum));
  return (
    <Provide all={[create]}>
      <CodeVerification />
    </Provide>
  );
}

StrongAccessAuthentication.show = (actionChecksum: string) =>
  showSteps(() => <StrongAccessAuthentication actionChecksum={actionChecksum} />);

function CodeVerification() {
  const cubit = useBloc(StrongAccessAuthCubit);
  const state = useBlocState(cubit);
  const close = useCloseOverlay();

  useBlocListener(cubit, (previous, { saaResult, error, isSignedOut }) => {
    if (saaResult) close(saaResult);
    if (error && isSignedOut && error !== previous.error) tellFailure(error);
  });

  return (
    <StepSheet
      title={t("saa.title")}
      body={t("saa.body")}
      label={t("saa.cta")}
      isLoading={state.isLoading}
      isDisabled={!state.canSubmit}
      onPress={() => void cubit.authenticateAction()}
    >
      {state.resendEmailCode && !state.error && (
        <ZarnelCard.warning role="alert" text={t("saa.code_resent")} />
      )}
      <CodeField
        code={state.smsCode}
        error={state.smsCodeValidationError}
        isFixed={state.isLoading}
        onChange={(code) => cubit.updateSMSVerificationCode(code)}
      />
      <StepLink
        text={t("saa.link")}
        onTap={() => void cubit.startStrongAccessAuthentcation({ resendEmailCode: true })}
      />
    </StepSheet>
  );
}
