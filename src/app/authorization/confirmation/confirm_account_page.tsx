import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { t } from "@/app/common/t";
import { CredentialsForm } from "@/app/credentials/credentials_form";
import { PasswordField } from "@/app/credentials/password_field";
import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import { popUntil, pushAboveHome } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { type FormHandle, useForm } from "@/packages/zarnel_ui/inputs/form";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { AuthorizationPage } from "../views/authorization_page";
import { OpenLinkAgain } from "../views/open_link_again";
import {
  ConfirmAccountBloc,
  ConfirmAccountFailed,
  ConfirmAccountLoading,
  ConfirmAccountSuccess,
  SubmitConfirmAccountToken,
} from "./confirm_account_bloc";

export function ConfirmAccountDialog({ confirmAccountToken }: { confirmAccountToken?: string }) {
  const create = provide(
    ConfirmAccountBloc,
    (read) => new ConfirmAccountBloc(read(AuthenticationBloc)),
  );
  if (!confirmAccountToken) return <OpenLinkAgain title={t("confirm_your_account")} />;
  return (
    <Provide all={[create]}>
      <ConfirmAccountView token={confirmAccountToken} />
    </Provide>
  );
}

function ConfirmAccountView({ token }: { token: string | undefined }) {
  const bloc = useBloc(ConfirmAccountBloc);
  const user = useBlocState(AuthenticationBloc, (state) => state.user);
  const form = useForm();
  const isLoading = useBlocState(bloc, (state) => state instanceof ConfirmAccountLoading);
  const { bottom } = useSafeAreaInsets();

  useBlocListener(bloc, (_, state) => {
    if (state instanceof ConfirmAccountFailed) {
      const { failure, message } = state.exception;
      form.showErrors(failure.errors);
      ZarnelSnackbar.error(t(failure.errors.password ? message : failure.getError));
    }
    if (state instanceof ConfirmAccountSuccess) {
      ZarnelSnackbar.success(t("confirm_account_success"));
      if (state.adId) pushAboveHome("/product", new ProductNavigationData({ id: state.adId }));
      else popUntil("/");
    }
  });

  const confirm = (password: string) => {
    if (!isLoading) bloc.add(new SubmitConfirmAccountToken(password, token));
  };

  if (!user) {
    return (
      <View style={[styles.onItsWay, { paddingBottom: bottom }]}>
        <LoadingLine />
      </View>
    );
  }
  if (!user.hasPassword) {
    return <ConfirmationDialog isLoading={isLoading} onConfirm={() => confirm("")} />;
  }
  return (
    <PasswordConfirmation
      form={form}
      email={user.email}
      isLoading={isLoading}
      onConfirm={confirm}
    />
  );
}

interface ConfirmationDialogProps {
  isLoading: boolean;
  onConfirm: () => void;
}

function ConfirmationDialog({ isLoading, onConfirm }: ConfirmationDialogProps) {
  return (
    <View style={styles.place}>
      <View role="dialog" aria-modal aria-label={t("confirm_your_account")} style={styles.dialog}>
        <ZText role="heading" aria-level={1} type="titleMedium" style={styles.title}>
          {t("confirm_your_account")}
        </ZText>
        <View style={styles.almostDone}>
          <ZText style={styles.centred}>{t("almost_done")}</ZText>
        </View>
        <ZarnelBottomButton label={t("confirm")} isLoading={isLoading} onPress={onConfirm} />
      </View>
    </View>
  );
}

interface PasswordConfirmationProps {
  form: FormHandle;
  email: string | undefined;
  isLoading: boolean;
  onConfirm: (password: string) => void;
}

function PasswordConfirmation({ form, email, isLoading, onConfirm }: PasswordConfirmationProps) {
  const [password, setPassword] = useState("");
  const submit = () => {
    if (form.validate()) onConfirm(password);
  };
  return (
    <CredentialsForm form={form} username={email} onSubmit={submit}>
      <AuthorizationPage
        appBar={<ZAppBar title={t("confirm_your_account")} />}
        footer={<ZarnelBottomButton label={t("confirm")} isLoading={isLoading} onPress={submit} />}
      >
        <ZText>{t("enter_password_to_confirm")}</ZText>
        <PasswordField
          name="password"
          hintText={t("password")}
          value={password}
          onChange={setPassword}
          autofocus
          textInputAction="go"
          onSubmitted={submit}
        />
      </AuthorizationPage>
    </CredentialsForm>
  );
}

const styles = StyleSheet.create({
  onItsWay: { flex: 1, justifyContent: "flex-end" },
  place: { flex: 1, justifyContent: "center", padding: 40, pointerEvents: "box-none" },
  dialog: { ...zThemeData.dialogTheme.container, overflow: "hidden" },
  title: { textAlign: "center", padding: 24, paddingBottom: 0 },
  almostDone: { minHeight: 85, justifyContent: "center", padding: 24, paddingVertical: 8 },
  centred: { textAlign: "center" },
});
