import { authorizationPages } from "@/app/authorization/pages";
import { navigation } from "@/app/routing/app_router";
import { Cubit } from "@/packages/bloc/cubit";
import type { RemoteRequest } from "@/packages/zarnel_api/remote_request";
import { followsTap } from "@/packages/zarnel_ui/last_tap";

/** A tap on this page asked for what only signed-in people get. Each is one of its own. */
export class RefusedTap {
  constructor(
    readonly page: string,
    /** The request was sent for somebody, whose session may have ended. */
    readonly isSigned: boolean,
  ) {}
}

/**
 * Changes are made because somebody tapped; other things the app also asks for by itself, and then nobody waits for
 * the answer.
 */
export const isTapped = ({ method, askedAt = 0 }: Pick<RemoteRequest, "method" | "askedAt">) =>
  method !== "GET" || followsTap(askedAt);

/** Several requests may follow from one tap, and the first refusal has opened the sign-in by then. */
const isForSigningIn = (page: string) =>
  page !== "/confirm_account" && Object.hasOwn(authorizationPages, page);

export class RefusedTapCubit extends Cubit<RefusedTap | undefined> {
  /** The pages in whose place the sign-in stands, which needs no other above it. */
  readonly signingIn = new Set<string>();

  constructor() {
    super(undefined);
  }

  readonly refuse = (request: RemoteRequest): void => {
    const front = navigation.getCurrentRoute();
    if (!front || isForSigningIn(front.name) || this.signingIn.has(front.key)) return;
    if (!isTapped(request)) return;
    this.emit(new RefusedTap(front.key, request.headers.authorization !== undefined));
  };
}
