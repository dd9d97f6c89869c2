import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class ResendConfirmationEvent extends Value {}
export class ResendConfirmationEmail extends ResendConfirmationEvent {}
export class ResendComplete extends ResendConfirmationEvent {}

export abstract class ResendConfirmationState extends Value {}
export class InitialResendConfirmationState extends ResendConfirmationState {}
export class SendingConfirmationEmail extends ResendConfirmationState {}
export class ConfirmationEmailSent extends ResendConfirmationState {}
export class ConfirmationEmailError extends ResendConfirmationState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

/** Has the confirmation e-mail sent once more. */
export class ResendConfirmationBloc extends Bloc<ResendConfirmationEvent, ResendConfirmationState> {
  constructor(private readonly repository = locate("repository")) {
    super(new InitialResendConfirmationState());
    this.on(
      ResendConfirmationEvent,
      async (event, emit) => {
        if (event instanceof ResendConfirmationEmail) await this.resend(emit);
        else emit(new InitialResendConfirmationState());
      },
      sequential,
    );
  }

  protected override onHandlerFailed(): void {
    this.add(new ResendComplete());
  }

  private async resend(emit: Emit<ResendConfirmationState>): Promise<void> {
    emit(new SendingConfirmationEmail());
    try {
      await this.repository.resendEmailConfirmation();
      emit(new ConfirmationEmailSent());
    } catch (error) {
      reportFailure(this, error);
      emit(new ConfirmationEmailError(error));
    }
    this.add(new ResendComplete());
  }
}
