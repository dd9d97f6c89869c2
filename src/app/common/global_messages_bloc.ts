import { Bloc } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";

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
  constructor(readonly message: string) {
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
export class UnsupportedVersionFeatureDialog extends GlobalMessagesState {}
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
    this.on(GlobalMessagesEvent, (event, emit) => emit(messageFor(event)), sequential);
  }
}

function messageFor(event: GlobalMessagesEvent): GlobalMessagesState {
  if (event instanceof UserSignedIn) return new SignedInGlobalMessage(event.name);
  if (event instanceof UserSignedOut) return new SignedOutGlobalMessage(event.message);
  if (event instanceof UnsupportedVersionFeatureMessage)
    return new UnsupportedVersionFeatureDialog();
  if (event instanceof ZarnelBlocObserverFailedMessage) {
    return new ZarnelBlocObserverGlobalFailureMessage(event.message);
  }
  if (event instanceof FailedMessage) return new FailureGlobalMessage(event.error);
  if (event instanceof AlertMessage) return new AlertGlobalMessage(event.message);
  return new EmptyGlobalMessage();
}
