import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import type { Login } from "@/core/data/models/authentication";
import { Value } from "@/packages/equality/value";
import { presentTurn } from "@/platform/turn";

export abstract class AuthenticationEvent extends Value {}

export class AppStarted extends AuthenticationEvent {}

/** Whose turn it was when a request began. Only the events below make one, so that none is made too late. */
class Asker {
  readonly #turn = presentTurn();

  get isGone(): boolean {
    return presentTurn() !== this.#turn;
  }
}

/**
 * Signs somebody in or out. An answer that comes late finds somebody else there, who has signed in or logged out since
 * it was asked for: then nothing happens.
 */
export abstract class Handover extends AuthenticationEvent {
  constructor(private readonly asker: Asker) {
    super();
  }

  get isTooLate(): boolean {
    return this.asker.isGone;
  }
}

export class LoggedIn extends Handover {
  constructor(
    asker: Asker,
    readonly token: string | undefined,
    readonly greetUser: boolean,
    /** What was done before, such as registering. It is told when the session can't begin after all. */
    readonly achieved?: string,
  ) {
    super(asker);
  }

  /** Sends the request that gives the token. */
  static async after(
    request: () => Promise<Pick<Login, "accessToken">>,
    greetUser: boolean,
    achieved?: string,
  ): Promise<LoggedIn> {
    const asker = new Asker();
    const { accessToken } = await request();
    return new LoggedIn(asker, accessToken, greetUser, achieved);
  }
}

export class LoggedOut extends Handover {
  constructor(
    asker: Asker,
    /** A silent event leaves it to the page to tell what happened. */
    readonly isSilent: boolean,
  ) {
    super(asker);
  }

  static byTap(): LoggedOut {
    return new LoggedOut(new Asker(), false);
  }

  /** Sends a request that leaves nobody to be signed in. */
  static async after(request: () => Promise<unknown>): Promise<LoggedOut> {
    const asker = new Asker();
    await request();
    return new LoggedOut(asker, true);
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
