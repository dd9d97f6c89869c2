import { RequestBloc } from "@/core/containers/request_bloc";
import { locate } from "@/core/locator";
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

export class ResendConfirmationBloc extends RequestBloc<
  ResendConfirmationEvent,
  ResendConfirmationState
> {
  constructor(repository = locate("repository")) {
    super(new InitialResendConfirmationState(), sequential);
    const states = {
      during: () => new SendingConfirmationEmail(),
      done: () => {
        this.add(new ResendComplete());
        return new ConfirmationEmailSent();
      },
      failed: (exception: ApiResponseException) => new ConfirmationEmailError(exception),
    };
    this.sends(ResendConfirmationEmail, () => repository.resendEmailConfirmation(), states);
    this.on(ResendComplete, (_, emit) => emit(new InitialResendConfirmationState()));
  }
}
