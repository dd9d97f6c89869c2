import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { CredentialsForm } from "@/app/credentials/credentials_form";
import { PasswordField } from "@/app/credentials/password_field";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import {
  useCloseOverlay,
  useKeptOpen,
  useOverlayTitle,
} from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { ZText } from "@/packages/zarnel_ui/z_text";
import {
  AccountDeleted,
  AccountDeleting,
  AccountDeletionFailed,
  ConfirmDelete,
  DeleteAccountBloc,
} from "./delete_account_bloc";

interface Props {
  userHasPassword: boolean;
}

export function DeleteAccountDialog({ userHasPassword }: Props) {
  const create = provide(
    DeleteAccountBloc,
    (read) => new DeleteAccountBloc(read(AuthenticationBloc)),
  );
  return (
    <Provide all={[create]}>
      <Content userHasPassword={userHasPassword} />
    </Provide>
  );
}

DeleteAccountDialog.show = (props: Props) =>
  showZarnelDialog(() => <DeleteAccountDialog {...props} />);

function Content({ userHasPassword }: Props) {
  const bloc = useBloc(DeleteAccountBloc);
  const isDeleting = useBlocState(bloc, (state) => state instanceof AccountDeleting);
  const [password, setPassword] = useState("");
  const form = useForm();
  useKeptOpen(isDeleting);

  useBlocListener(bloc, (_, state) => {
    if (state instanceof AccountDeletionFailed) {
      form.showErrors(state.error.failure.errors);
      tellFailure(state.error);
    }
    if (state instanceof AccountDeleted) ZarnelSnackbar.success(t("confirm_account_delete"));
  });

  const confirm = () => {
    if (form.validate()) bloc.add(new ConfirmDelete(password));
  };

  return (
    <View style={styles.dialog}>
      <DialogTitle isFixed={isDeleting} />
      <Divider />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <ZarnelCard.error text={t("terminate_account_info")} textStyle={textTheme.bodySmall} />
        <CredentialsForm form={form} onSubmit={confirm}>
          {userHasPassword && (
            <PasswordField
              name="password_confirmation"
              caption={t("confirm_password")}
              value={password}
              onChange={setPassword}
            />
          )}
          <ZarnelActionButton
            label={t("terminate_account")}
            backgroundColor={colors.error}
            isLoading={isDeleting}
            onPress={confirm}
          />
        </CredentialsForm>
      </ScrollView>
    </View>
  );
}

function DialogTitle({ isFixed }: { isFixed: boolean }) {
  const close = useCloseOverlay();
  return (
    <View style={styles.header}>
      <ZText {...useOverlayTitle()} type="titleMedium" style={styles.title}>
        {t("terminate_account")}
      </ZText>
      <IconButton
        icon={icons.close}
        label={t("close")}
        size={12}
        color={grey[500]}
        hitSlop={10}
        isDisabled={isFixed}
        onPress={() => close()}
        style={styles.close}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  dialog: { ...zThemeData.dialogTheme.container, flexShrink: 1, width: 360, maxWidth: "100%" },
  header: { flexDirection: "row", alignItems: "center", gap: 16, padding: 16 },
  title: { flex: 1 },
  close: { width: 28, height: 28, backgroundColor: colors.background },
  content: { gap: 16, padding: 16 },
});
