import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshUser } from "@/app/session/authentication_event";
import { once } from "@/core/containers/once";
import { RequestBloc } from "@/core/containers/request_bloc";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class SubmitConfirmAccountToken extends Value {
  constructor(
    /** Empty where the account has no password. */
    readonly password: string,
    readonly token: string | undefined,
  ) {
    super();
  }
}

export abstract class ConfirmAccountState extends Value {}
export class InitialConfirmAccountState extends ConfirmAccountState {}
export class ConfirmAccountLoading extends ConfirmAccountState {}
export class ConfirmAccountSuccess extends ConfirmAccountState {
  constructor(
    /** The listing to open now. */
    readonly adId: string | undefined,
  ) {
    super();
  }
}
export class ConfirmAccountFailed extends ConfirmAccountState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

export class ConfirmAccountBloc extends RequestBloc<
  SubmitConfirmAccountToken,
  ConfirmAccountState
> {
  constructor(session: AuthenticationBloc, repository = locate("repository")) {
    super(new InitialConfirmAccountState());
    const confirm = once(
      ({ password, token }: SubmitConfirmAccountToken) =>
        repository.confirmAccount(password, token),
      async () => {
        const { requiresConfirmation } = await repository.getUserRecord();
        return !requiresConfirmation && { answer: undefined };
      },
    );
    this.sends(SubmitConfirmAccountToken, confirm, {
      during: () => new ConfirmAccountLoading(),
      done: (adId) => {
        session.add(new RefreshUser());
        return new ConfirmAccountSuccess(adId);
      },
      failed: (exception) => new ConfirmAccountFailed(exception),
    });
  }
}
