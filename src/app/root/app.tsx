import { useState } from "react";
import { GlobalMessagesBloc } from "@/app/common/blocs/global_messages_bloc";
import { AppPages } from "@/app/routing/app_pages";
import { observeBlocs } from "@/packages/bloc/observer";
import { Provide } from "@/packages/bloc/provide";
import type { UserBlockedException } from "@/packages/zarnel_api/api_exception";
import { OverlayHost } from "@/packages/zarnel_ui/overlays/overlay_host";
import { SnackbarHost } from "@/packages/zarnel_ui/overlays/snackbar_host";
import type { ZLogger } from "@/packages/zlogger/zlogger";
import { onBackButton } from "@/platform/back_button";
import { appContainers } from "./app_containers";
import { GlobalMessages } from "./global_messages";
import { ZarnelBlocObserver } from "./zarnel_bloc_observer";

/** The application for one environment: its containers, its pages and what lies above them. */
export function App({ logger }: { logger: ZLogger }) {
  const [, setBlocked] = useState<UserBlockedException>();
  const [containers] = useState(() => {
    const globalMessages = new GlobalMessagesBloc();
    observeBlocs(new ZarnelBlocObserver(logger, globalMessages, setBlocked));
    return appContainers(globalMessages);
  });

  return (
    <Provide all={containers}>
      <OverlayHost onBackButton={onBackButton}>
        <AppPages />
      </OverlayHost>
      <SnackbarHost />
      <GlobalMessages />
    </Provide>
  );
}
