import { StyleSheet, View } from "react-native";
import { ZPhoneField } from "@/app/common/inputs/z_phone_field";
import { ZPinCodeTextField } from "@/app/common/inputs/z_pin_code_text_field";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { siteCountry } from "@/app/environment/site_country";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshUser } from "@/app/session/authentication_event";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_bottom_sheet";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ActivateSellerCubit } from "./activate_seller_cubit";

export const PhoneValidationPage = {
  /**
   * Gives "seller" when all is done, "failed" when only the phone is confirmed, and undefined when the sheet
   * was left.
   */
  show: () =>
    showZarnelModalBottomSheet<"seller" | "failed">(
      () => (
        <Provide all={[provide(ActivateSellerCubit, startWithPhone)]}>
          <PhoneValidation />
        </Provide>
      ),
      { enableDrag: false, isDismissible: "onlyByBackButton", isScrollControlled: true },
    ).result,
};

const startWithPhone = () =>
  new ActivateSellerCubit({
    inPhoneVerification: true,
    phoneCode: siteCountry(),
  });

function PhoneValidation() {
  const cubit = useBloc(ActivateSellerCubit);
  const status = useBlocState(cubit, (state) => state.status);
  const session = useBloc(AuthenticationBloc);
  const close = useCloseOverlay();

  useBlocListener(cubit, (previous, state) => {
    const { error, status } = state;
    // Whoever is asked to wait can go on here, unless the sheet closes.
    const isTold = error?.statusCode !== 429 || status === "initial";
    if (error && error !== previous.error && isTold) tellFailure(error);
    if (status === previous.status) return;
    if (status === "initial") close("failed");
    if (status !== "onBoardingIsCompleted") return;
    session.add(new RefreshUser());
    close("seller");
    ZarnelSnackbar.success(t("phone_validation_success"));
  });

  return (
    <ZarnelBottomSheet title={t("phone_validation.title")}>
      {status === "phoneRequired" || status === "initial" ? (
        <PhoneInput cubit={cubit} />
      ) : (
        <PhoneSMSVerification cubit={cubit} />
      )}
    </ZarnelBottomSheet>
  );
}

function PhoneInput({ cubit }: { cubit: ActivateSellerCubit }) {
  const { phone, phoneError, requestInProgress, canSubmitPhone } = useBlocState(cubit);
  return (
    <>
      <View style={styles.content}>
        <ZText type="bodyMedium">{t("phone_validation.verify_your_phone_explanation")}</ZText>
        <ZPhoneField
          initialValue={phone}
          errorText={phoneError}
          onChange={(next) => cubit.updatePhone(next)}
        />
        <ZText type="bodySmall">{t("phone_validation.phone_tip")}</ZText>
      </View>
      <ZarnelBottomButton
        label={t("phone_validation.send_sms_code")}
        isLoading={requestInProgress}
        isDisabled={!canSubmitPhone}
        onPress={() => void cubit.submitPhone()}
      />
    </>
  );
}

function PhoneSMSVerification({ cubit }: { cubit: ActivateSellerCubit }) {
  const { code, error, requestInProgress } = useBlocState(cubit);
  return (
    <>
      <View style={styles.content}>
        <ZText type="bodyMedium">{t("phone_validation.sms_verification_desc")}</ZText>
        <ZPinCodeTextField
          initialCode={code}
          errorText={error && t(error.getError)}
          onChange={(typed) => cubit.updateSMSCode(typed)}
        />
        <TextLink text={t("didnt_receive_anything")} onTap={() => cubit.goToPhoneNumberInput()} />
      </View>
      <ZarnelBottomButton
        label={t("phone_validation.verify_and_proceed")}
        isLoading={requestInProgress}
        isDisabled={code !== undefined && code.length < 6}
        onPress={() => void cubit.submitVerificationCode()}
      />
    </>
  );
}

const styles = StyleSheet.create({ content: { gap: 16, padding: 24 } });
