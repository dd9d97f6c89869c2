import { Bloc } from "@/packages/bloc/bloc";
import { StoredState } from "@/packages/bloc/stored_state";
import { Value } from "@/packages/equality/value";
import { bool } from "@/packages/record/kinds";
import { ownNames, record } from "@/packages/record/record";

export abstract class RestorableSellFlowEvent extends Value {}
export class InitiateSellFlow extends RestorableSellFlowEvent {}
export class TerminateSellFlow extends RestorableSellFlowEvent {}

export class RestorableSellFlowState extends record(
  ownNames({ isFlowPending: bool().or(false) }),
) {}

const stored = new StoredState(
  "RestorableSellFlowBloc",
  (json) => RestorableSellFlowState.fromJson(json),
  (state: RestorableSellFlowState) => state.toJson(),
);

/** Whether somebody is writing a listing: if the app ends meanwhile, it goes on there. */
export class RestorableSellFlowBloc extends Bloc<RestorableSellFlowEvent, RestorableSellFlowState> {
  constructor() {
    super(stored.restore() ?? new RestorableSellFlowState({}));
    stored.follow(this);
    this.on(InitiateSellFlow, (_, emit) =>
      emit(new RestorableSellFlowState({ isFlowPending: true })),
    );
    this.on(TerminateSellFlow, (_, emit) =>
      emit(new RestorableSellFlowState({ isFlowPending: false })),
    );
  }
}
