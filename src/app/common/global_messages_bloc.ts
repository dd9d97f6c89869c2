import { Bloc } from "@/packages/bloc/bloc";

/** What code without a screen asks to be said on whatever page is in front. */
export abstract class GlobalMessagesEvent {}
export class UserSignedIn extends GlobalMessagesEvent {
  constructor(readonly name: string) {
    super();
  }
}
export class UserSignedOut extends GlobalMessagesEvent {
  constructor(readonly message: string) {
    super();
  }
}
export class UnsupportedVersionFeatureMessage extends GlobalMessagesEvent {
  /** When somebody asked for what this version can't have. */
  constructor(readonly askedAt?: number) {
    super();
  }
}
export class ZarnelBlocObserverFailedMessage extends GlobalMessagesEvent {
  constructor(readonly message: string) {
    super();
  }
}
export class FailedMessage extends GlobalMessagesEvent {
  constructor(readonly error: string) {
    super();
  }
}
export class AlertMessage extends GlobalMessagesEvent {
  constructor(readonly message: string) {
    super();
  }
}

/** Messages compare by identity, so that the same one can be said twice in a row. */
export abstract class GlobalMessagesState {}
export class EmptyGlobalMessage extends GlobalMessagesState {}
export class SignedInGlobalMessage extends GlobalMessagesState {
  constructor(readonly name: string) {
    super();
  }
}
export class SignedOutGlobalMessage extends GlobalMessagesState {
  constructor(readonly message: string) {
    super();
  }
}
export class UnsupportedVersionFeatureDialog extends GlobalMessagesState {
  constructor(readonly askedAt?: number) {
    super();
  }
}
export class ZarnelBlocObserverGlobalFailureMessage extends GlobalMessagesState {
  constructor(readonly message: string) {
    super();
  }
}
export class FailureGlobalMessage extends GlobalMessagesState {
  constructor(readonly error: string) {
    super();
  }
}
export class AlertGlobalMessage extends GlobalMessagesState {
  constructor(readonly message: string) {
    super();
  }
}

export class GlobalMessagesBloc extends Bloc<GlobalMessagesEvent, GlobalMessagesState> {
  constructor() {
    super(new EmptyGlobalMessage());
    this.on(UserSignedIn, ({ name }, emit) => emit(new SignedInGlobalMessage(name)));
    this.on(UserSignedOut, ({ message }, emit) => emit(new SignedOutGlobalMessage(message)));
    this.on(UnsupportedVersionFeatureMessage, ({ askedAt }, emit) =>
      emit(new UnsupportedVersionFeatureDialog(askedAt)),
    );
    this.on(ZarnelBlocObserverFailedMessage, ({ message }, emit) =>
      emit(new ZarnelBlocObserverGlobalFailureMessage(message)),
    );
    this.on(FailedMessage, ({ error }, emit) => emit(new FailureGlobalMessage(error)));
    this.on(AlertMessage, ({ message }, emit) => emit(new AlertGlobalMessage(message)));
  }
}
