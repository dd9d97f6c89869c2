import {
  AlertGlobalMessage,
  FailureGlobalMessage,
  GlobalMessagesBloc,
  type GlobalMessagesState,
  SignedInGlobalMessage,
  SignedOutGlobalMessage,
  UnsupportedVersionFeatureDialog,
  ZarnelBlocObserverGlobalFailureMessage,
} from "@/app/common/global_messages_bloc";
import { t } from "@/app/common/t";
import { showVersionUpdateDialog } from "@/app/configuration/show_version_update_dialog";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";

export function GlobalMessages() {
  useBlocListener(GlobalMessagesBloc, (_, message) => say(message));
  return null;
}

function say(message: GlobalMessagesState): void {
  if (message instanceof ZarnelBlocObserverGlobalFailureMessage) {
    ZarnelSnackbar.error(t(message.message));
  } else if (message instanceof FailureGlobalMessage) {
    ZarnelSnackbar.error(t(message.error));
  } else if (message instanceof AlertGlobalMessage) {
    ZarnelSnackbar.alert(message.message);
  } else if (message instanceof SignedInGlobalMessage) {
    ZarnelSnackbar.plain(t("welcome_name", { args: [message.name] }), 3000);
  } else if (message instanceof SignedOutGlobalMessage) {
    ZarnelSnackbar.plain(t(message.message), 3000);
  } else if (message instanceof UnsupportedVersionFeatureDialog) {
    showVersionUpdateDialog("app_update_dialog.new_feature_body", { askedAt: message.askedAt });
  }
}
