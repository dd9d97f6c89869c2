import { RequestBloc } from "@/core/containers/request_bloc";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class ConfirmRequest extends Value {}

export abstract class RequestResetPasswordState extends Value {}
export class InitialResetPasswordState extends RequestResetPasswordState {}
export class RequestSending extends RequestResetPasswordState {}
export class RequestSend extends RequestResetPasswordState {}
export class ResetRequestFailed extends RequestResetPasswordState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

export class RequestResetPasswordBloc extends RequestBloc<
  ConfirmRequest,
  RequestResetPasswordState
> {
  constructor(email: string, repository = locate("repository")) {
    super(new InitialResetPasswordState());
    this.sends(ConfirmRequest, () => repository.requestResetPassword(email), {
      during: () => new RequestSending(),
      done: () => new RequestSend(),
      failed: (exception) => new ResetRequestFailed(exception),
    });
  }
}
