import {
  type GlobalMessagesBloc,
  UnsupportedVersionFeatureMessage,
  ZarnelBlocObserverFailedMessage,
} from "@/app/common/blocs/global_messages_bloc";
import { ExceptionHandler } from "@/core/exception_handler";
import { type AnyCubit, Cubit } from "@/packages/bloc/cubit";
import { type BlocObserver, describeEvent } from "@/packages/bloc/observer";
import {
  ApiException,
  UnsupportedApplicationVersionFailure,
  UserBlockedException,
} from "@/packages/zarnel_api/api_exception";
import type { ZLogger } from "@/packages/zlogger/zlogger";

/** Turns what happens in any container into breadcrumbs, reports and app-wide messages. */
export class ZarnelBlocObserver implements BlocObserver {
  private readonly exceptionHandler: ExceptionHandler;

  constructor(
    private readonly logger: ZLogger,
    private readonly globalMessages: GlobalMessagesBloc,
    private readonly onUserBlocked: (exception: UserBlockedException) => void,
  ) {
    this.exceptionHandler = new ExceptionHandler(logger);
  }

  onEvent(bloc: AnyCubit, event: object): void {
    this.logger.log(`${bloc.constructor.name}@${describeEvent(event)}`);
  }

  onError(source: object, error: unknown): void {
    this.exceptionHandler.report(error);
    if (error instanceof UnsupportedApplicationVersionFailure) {
      this.globalMessages.add(new UnsupportedVersionFeatureMessage(error.message));
    }
    if (error instanceof UserBlockedException) this.onUserBlocked(error);
    if (error instanceof ApiException) {
      if (!error.request.handleErrorsGlobally) return;
      this.globalMessages.add(new ZarnelBlocObserverFailedMessage(error.message));
    } else if (source instanceof Cubit) {
      this.globalMessages.add(new ZarnelBlocObserverFailedMessage("something_went_wrong"));
    }
  }
}
