import { MessageExchanges } from "@/app/chat/conversation/message_exchanges";
import { GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import { createServices } from "@/core/create_services";
import type { UserRepository } from "@/core/data/user_repository";
import type { AppEnvironment } from "@/core/environment/app_environment";
import { replaceServices } from "@/core/locator";
import { observeBlocs } from "@/packages/bloc/observer";
import { provide, provideExisting } from "@/packages/bloc/provide";
import { Scope } from "@/packages/bloc/scope";
import { language, lookup, setLanguage } from "@/packages/localization/localization";
import { loadFonts } from "@/packages/zarnel_ui/fonts";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import type { ZLogger } from "@/packages/zlogger/zlogger";
import { reload } from "@/platform/reload";
import { setScreenLanguage } from "@/platform/screen";
import { appContainers } from "./app_containers";
import { askForTextsAgain } from "./ask_for_texts_again";
import { BlockedUserCubit } from "./blocked_user_cubit";
import { RefusedTapCubit } from "./refused_tap_cubit";
import { ZarnelBlocObserver } from "./zarnel_bloc_observer";

/** What exists once in a process, below the sites of all countries and languages. */
export interface Foundation {
  readonly environments: AppEnvironmentCubit;
  readonly exchanges: MessageExchanges;
  readonly logger: ZLogger;
  readonly userRepository: UserRepository;
}

const patience = new Promise<void>((resolve) => setTimeout(resolve, 1500));
const fonts = Promise.race([loadFonts(), patience]);

/** One country's site in one language. Its containers are at work from the beginning, before anything is drawn. */
export class Site {
  readonly containers: Scope;
  /** Pages wait for their texts, and a little for the fonts that they are measured with. */
  readonly readable: Promise<void>;
  isReadable = false;

  /** Takes the place of the last site, whose containers are closed by then. */
  constructor(
    readonly environment: AppEnvironment,
    { environments, logger, exchanges, userRepository }: Foundation,
  ) {
    // Without its texts a language is shown in the last one that came.
    const texts = setLanguage(environment.locale)
      .catch(() => {
        ZarnelSnackbar.error(lookup("no_network_error"));
        void askForTextsAgain(environments);
        // They may be gone with the last version of the app.
        if (environments.state.languageRetries > 0) void reload();
      })
      .then(() => setScreenLanguage(language()));
    this.readable = Promise.all([fonts, texts]).then(() => {
      this.isReadable = true;
    });

    replaceServices(createServices(environment, logger, userRepository));
    const globalMessages = new GlobalMessagesBloc();
    const blockedUser = new BlockedUserCubit();
    const refusedTap = new RefusedTapCubit();
    observeBlocs(
      new ZarnelBlocObserver(logger, globalMessages, blockedUser.block, refusedTap.refuse),
    );
    const containers = [
      provideExisting(AppEnvironmentCubit, environments),
      provideExisting(MessageExchanges, exchanges),
      provide(BlockedUserCubit, () => blockedUser),
      provide(RefusedTapCubit, () => refusedTap),
      ...appContainers(globalMessages),
    ];
    this.containers = new Scope(undefined, containers, []);
  }
}
