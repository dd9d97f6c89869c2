import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { Value } from "@/packages/equality/value";

export abstract class AuthenticationEvent extends Value {}

export class AppStarted extends AuthenticationEvent {}

export class LoggedIn extends AuthenticationEvent {
  constructor(
    readonly token: string | undefined,
    readonly greetUser: boolean,
    /** What was done before, such as registering. It is told when the session can't begin after all. */
    readonly achieved?: string,
  ) {
    super();
  }
}

export class LoggedOut extends AuthenticationEvent {
  /** A silent event leaves it to the page to tell what happened. */
  constructor(readonly isSilent = false) {
    super();
  }
}

/** The server accepted a change of the person's own record. */
export class UserUpdated extends AuthenticationEvent {
  constructor(
    /** Whose record it was; somebody else may be signed in by now. */
    readonly userId: string,
    /** Gets the record as it is by then. */
    readonly update: (user: AuthenticatedUser) => AuthenticatedUser,
  ) {
    super();
  }
}

/** The server knows something new about the person. */
export class RefreshUser extends AuthenticationEvent {}

/** The numbers on the badges may have changed. */
export class RefreshIndicators extends AuthenticationEvent {}

export class NotificationTokenChanged extends AuthenticationEvent {
  constructor(readonly token: string | undefined) {
    super();
  }
}

/** The person wrote to a seller. */
export class ActivateBuyer extends AuthenticationEvent {}
