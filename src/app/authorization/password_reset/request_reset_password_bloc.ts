import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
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

/** Has a link to choose a new password sent to an address. */
export class RequestResetPasswordBloc extends Bloc<ConfirmRequest, RequestResetPasswordState> {
  constructor(
    private readonly email: string,
    private readonly repository = locate("repository"),
  ) {
    super(new InitialResetPasswordState());
    this.on(ConfirmRequest, (_, emit) => this.request(emit), sequential);
  }

  protected override onHandlerFailed(
    _: ConfirmRequest,
    emit: Emit<RequestResetPasswordState>,
  ): void {
    emit(new InitialResetPasswordState());
  }

  private async request(emit: Emit<RequestResetPasswordState>): Promise<void> {
    emit(new RequestSending());
    try {
      await this.repository.requestResetPassword(this.email);
      emit(new RequestSend());
    } catch (error) {
      reportFailure(this, error);
      emit(new ResetRequestFailed(error));
    }
  }
}
