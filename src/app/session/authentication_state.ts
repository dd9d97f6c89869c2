import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class AuthenticationState extends Value {
  readonly user?: AuthenticatedUser;

  /** Only for those who know that somebody is signed in. */
  get getUser(): AuthenticatedUser {
    if (!this.user) throw new Error("Nobody is signed in");
    return this.user;
  }

  get isUserBuyer(): boolean {
    return this.getUser.isBuyer;
  }

  get hasUserCompleted2FA(): boolean {
    return this.user?.isTwoFactorAuthSetup ?? false;
  }

  get userHasFreeAdBoostPromo(): boolean {
    return (this.user?.indicators?.freeAdBoostPromos ?? 0) >= 1;
  }
}

/** The start hasn't found out yet whether somebody is signed in. */
export class AuthenticationUninitialized extends AuthenticationState {}

/** Somebody is signing in or out. */
export class AuthenticationLoading extends AuthenticationState {}

export class AuthenticationAuthenticated extends AuthenticationState {
  constructor(override readonly user: AuthenticatedUser) {
    super();
  }

  /** Some of a record's fields don't count when records are compared, but they do here. */
  override equals(other: unknown): boolean {
    return other instanceof AuthenticationAuthenticated && other.user === this.user;
  }
}

export class AuthenticationUnauthenticated extends AuthenticationState {
  /** Whoever was signed in chose to log out, and leaves nothing open. A session that merely ended may go on. */
  constructor(readonly hasLeft = false) {
    super();
  }
}

/** The start failed; a sign-out follows at once. */
export class AuthenticationError extends AuthenticationState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}
