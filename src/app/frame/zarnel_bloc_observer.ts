import {
  type GlobalMessagesBloc,
  UnsupportedVersionFeatureMessage,
  ZarnelBlocObserverFailedMessage,
} from "@/app/common/global_messages_bloc";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import {
  AuthenticationAuthenticated,
  AuthenticationUnauthenticated,
} from "@/app/session/authentication_state";
import { Analytics } from "@/core/analytics/analytics";
import { ExceptionHandler } from "@/core/logging/exception_handler";
import type { AnyCubit } from "@/packages/bloc/cubit";
import { type BlocObserver, describeEvent } from "@/packages/bloc/observer";
import {
  ApiException,
  asResponseException,
  UnauthorizedFailure,
  UnsupportedApplicationVersionFailure,
  UserBlockedException,
} from "@/packages/zarnel_api/api_exception";
import type { RemoteRequest } from "@/packages/zarnel_api/remote_request";
import type { ZLogger } from "@/packages/zlogger/zlogger";

/** Turns what happens in any container into breadcrumbs, reports and app-wide messages. */
export class ZarnelBlocObserver implements BlocObserver {
  private readonly exceptionHandler: ExceptionHandler;

  constructor(
    private readonly logger: ZLogger,
    private readonly globalMessages: GlobalMessagesBloc,
    private readonly onUserBlocked: (exception: UserBlockedException) => void,
    /** Hears of requests that are only for signed-in people. */
    private readonly onStranger: (request: RemoteRequest) => void,
  ) {
    this.exceptionHandler = new ExceptionHandler(logger);
  }

  onEvent(bloc: AnyCubit, event: object): void {
    this.logger.log(`${bloc.constructor.name}@${describeEvent(event)}`);
  }

  onChange(_bloc: AnyCubit, _previous: unknown, next: unknown): void {
    if (next instanceof AuthenticationUnauthenticated) Analytics.setUser(undefined);
    if (next instanceof AuthenticationAuthenticated) Analytics.setUser(next.user);
  }

  onError(bloc: AnyCubit | undefined, error: unknown, isUnexpected = false): void {
    this.exceptionHandler.report(error);
    // A page that was left, or the site before the last change of country, has nothing more to say.
    if (bloc?.isClosed) return;
    if (error instanceof UnsupportedApplicationVersionFailure) {
      this.globalMessages.add(new UnsupportedVersionFeatureMessage(error.request.askedAt));
    }
    // What the session asks for is its own affair.
    if (error instanceof UnauthorizedFailure && !(bloc instanceof AuthenticationBloc)) {
      this.onStranger(error.request);
    }
    if (error instanceof UserBlockedException) {
      this.onUserBlocked(error);
    } else if (error instanceof ApiException) {
      if (!error.request.handleErrorsGlobally) return;
      this.globalMessages.add(new ZarnelBlocObserverFailedMessage(error.message));
    } else if (isUnexpected) {
      const { message } = asResponseException(error);
      this.globalMessages.add(new ZarnelBlocObserverFailedMessage(message));
    }
  }
}
