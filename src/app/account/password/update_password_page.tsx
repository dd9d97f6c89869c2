import { ScrollView, StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { Validator } from "@/app/common/validator";
import { CredentialsForm } from "@/app/credentials/credentials_form";
import { PasswordField } from "@/app/credentials/password_field";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { UpdatePasswordCubit } from "./update_password_cubit";

export function UpdatePasswordPage() {
  const create = provide(
    UpdatePasswordCubit,
    (read) => new UpdatePasswordCubit(read(AuthenticationBloc).state.user?.email ?? ""),
  );
  return (
    <Provide all={[create]}>
      <UpdatePasswordView />
    </Provide>
  );
}

function UpdatePasswordView() {
  const cubit = useBloc(UpdatePasswordCubit);
  const { currentPassword, newPassword, verifyNewPassword, isSubmitting } = useBlocState(cubit);
  const email = useBlocState(AuthenticationBloc, ({ user }) => user?.email);
  const form = useForm();
  const closePage = useClosePage();

  useBlocListener(cubit, (_, { error, passwordUpdated }) => {
    if (passwordUpdated) {
      ZarnelSnackbar.success(t("password_updated"));
      closePage();
    }
    if (error) {
      const { errors } = error.failure;
      // The server may call the last field by the name under which it was sent.
      const { password_confirmation: confirmation } = errors;
      form.showErrors(confirmation ? { confirm_password: confirmation, ...errors } : errors);
      ZarnelSnackbar.error(t(error.message));
    }
  });

  const submit = () => {
    if (!isSubmitting && form.validate()) void cubit.updatePassword();
  };

  return (
    <ScreenWrapperWithBottomActionButton
      title={t("change_password")}
      backgroundColor={colors.white}
      label={t("change_password")}
      isLoading={isSubmitting}
      onPress={submit}
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.fields}>
        <CredentialsForm form={form} username={email} onSubmit={submit}>
          <PasswordField
            name="current_password"
            caption={t("current_password")}
            value={currentPassword}
            onChange={cubit.updateCurrentPassword}
            validator={(text) => Validator.validatePassword("current_password", text)}
            textInputAction="next"
          />
          <PasswordField
            name="new_password"
            isNew
            caption={t("new_password")}
            value={newPassword}
            onChange={cubit.updateNewPassword}
            validator={(text) => Validator.validatePassword("new_password", text)}
            textInputAction="next"
          />
          <PasswordField
            name="confirm_password"
            isNew
            helperText=""
            caption={t("confirm_password")}
            value={verifyNewPassword}
            onChange={cubit.updateConfirmNewPassword}
            validator={(text) => Validator.validatePassword("confirm_password", text)}
            textInputAction="go"
            onSubmitted={submit}
          />
        </CredentialsForm>
      </ScrollView>
    </ScreenWrapperWithBottomActionButton>
  );
}

const styles = StyleSheet.create({ fields: { gap: 16, padding: 16 } });
