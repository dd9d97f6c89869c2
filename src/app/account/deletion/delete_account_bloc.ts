import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedOut } from "@/app/session/authentication_event";
import { once } from "@/core/containers/once";
import { RequestBloc } from "@/core/containers/request_bloc";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import {
  type ApiResponseException,
  RequestCancelledFailure,
  UnauthorizedFailure,
} from "@/packages/zarnel_api/api_exception";

export abstract class DeleteAccountEvent extends Value {}

export class ConfirmDelete extends DeleteAccountEvent {
  /** The password is empty where the account has none. */
  constructor(readonly password: string) {
    super();
  }
}

export abstract class DeleteAccountState extends Value {}
export class InitialDeleteAccountState extends DeleteAccountState {}
export class AccountDeleting extends DeleteAccountState {}
export class AccountDeleted extends DeleteAccountState {}
export class AccountDeletionFailed extends DeleteAccountState {
  constructor(readonly error: ApiResponseException) {
    super();
  }
}

export class DeleteAccountBloc extends RequestBloc<DeleteAccountEvent, DeleteAccountState> {
  constructor(session: AuthenticationBloc, repository = locate("repository")) {
    super(new InitialDeleteAccountState());
    const { email = "" } = session.state.user ?? {};

    /** A session that ended doesn't prove that the account is gone. */
    async function isGone(password: string): Promise<boolean> {
      try {
        await repository.getUserIndicators();
        return false;
      } catch (error) {
        // Another request may have found out before, and ended the session.
        const isOver =
          error instanceof UnauthorizedFailure || error instanceof RequestCancelledFailure;
        if (!isOver) throw error;
        return !password || !(await repository.tryPassword(password, email));
      }
    }

    const deleteAccount = once(
      ({ password }: ConfirmDelete) => repository.deleteAccount(password),
      async ({ password }) => (await isGone(password)) && { answer: undefined },
    );
    this.sends(ConfirmDelete, (event) => LoggedOut.after(() => deleteAccount(event)), {
      during: () => new AccountDeleting(),
      done: (loggedOut) => {
        session.add(loggedOut);
        return new AccountDeleted();
      },
      failed: (error) => new AccountDeletionFailed(error),
    });
  }
}
