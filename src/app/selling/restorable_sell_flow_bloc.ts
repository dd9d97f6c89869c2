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
    /** Who has opened it. What earlier versions of the app have stored doesn't tell. */
    userId: text().opt(),
  }),
) {}

const stored = new StoredState(
  "unfinished",
  "RestorableSellFlowBloc",
  (json) => RestorableSellFlowState.fromJson(json),
  (state: RestorableSellFlowState) => state.toJson(),
);

/**
 * Whether the form of a listing is open: if the app ends meanwhile, whoever has opened it goes on there. What was
 * written outlasts the form and the session, but neither "Log out" nor somebody else's signing in.
 */
export class RestorableSellFlowBloc extends Bloc<RestorableSellFlowEvent, RestorableSellFlowState> {
  /** The app has ended while the form was open, and nobody has opened one since. */
  isInterrupted = this.state.isFlowPending;

  constructor(session: Pick<AuthenticationBloc, "state" | "stream">) {
    super(stored.restore() ?? new RestorableSellFlowState({}));
    stored.follow(this);
    this.on(InitiateSellFlow, ({ editableAdId }, emit) => {
      const userId = session.state.user?.id;
      this.isInterrupted = false;
      emit(new RestorableSellFlowState({ isFlowPending: true, editableAdId, userId }));
    });
    this.on(TerminateSellFlow, (_, emit) => {
      this.isInterrupted = false;
      emit(new RestorableSellFlowState({ isFlowPending: false }));
    });
    let person = session.state.user?.id;
    this.follow(session.stream, (state) => {
      if (state instanceof AuthenticationUnauthenticated && state.hasLeft) this.forget();
      else if (state.user && state.user.id !== person) this.forget({ exceptOf: state.user.id });
      person = state.user?.id;
    });
  }

  private forget({ exceptOf }: { exceptOf?: string } = {}): void {
    discardDrafts({ exceptOf });
    const { isFlowPending, userId = exceptOf } = this.state;
    const isKept = exceptOf !== undefined && userId === exceptOf;
    if (isFlowPending && !isKept) this.add(new TerminateSellFlow());
  }
}
