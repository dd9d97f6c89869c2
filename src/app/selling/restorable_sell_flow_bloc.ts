import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { AuthenticationUnauthenticated } from "@/app/session/authentication_state";
import { Bloc } from "@/packages/bloc/bloc";
import { StoredState } from "@/packages/bloc/stored_state";
import { Value } from "@/packages/equality/value";
import { bool, text } from "@/packages/record/kinds";
import { ownNames, record } from "@/packages/record/record";
import { discardDrafts } from "./drafts";

export abstract class RestorableSellFlowEvent extends Value {}
export class InitiateSellFlow extends RestorableSellFlowEvent {
  constructor(readonly editableAdId?: string) {
    super();
  }
}
export class TerminateSellFlow extends RestorableSellFlowEvent {}

export class RestorableSellFlowState extends record(
  ownNames({
    isFlowPending: bool().or(false),
    /** The listing that is edited, if it isn't a new one. */
    editableAdId: text().opt(),
  }),
) {}

const stored = new StoredState(
  "unfinished",
  "RestorableSellFlowBloc",
  (json) => RestorableSellFlowState.fromJson(json),
  (state: RestorableSellFlowState) => state.toJson(),
);

/**
 * Whether the form of a listing is open: if the app ends meanwhile, it goes on there. What was written outlasts
 * the form and the session, but neither "Log out" nor somebody else's signing in.
 */
export class RestorableSellFlowBloc extends Bloc<RestorableSellFlowEvent, RestorableSellFlowState> {
  constructor(session: Pick<AuthenticationBloc, "state" | "stream">) {
    super(stored.restore() ?? new RestorableSellFlowState({}));
    stored.follow(this);
    this.on(InitiateSellFlow, ({ editableAdId }, emit) =>
      emit(new RestorableSellFlowState({ isFlowPending: true, editableAdId })),
    );
    this.on(TerminateSellFlow, (_, emit) =>
      emit(new RestorableSellFlowState({ isFlowPending: false })),
    );
    let person = session.state.user?.id;
    this.follow(session.stream, (state) => {
      if (state instanceof AuthenticationUnauthenticated && state.hasLeft) discardDrafts();
      else if (state.user && state.user.id !== person) discardDrafts({ exceptOf: state.user.id });
      person = state.user?.id;
    });
  }
}
