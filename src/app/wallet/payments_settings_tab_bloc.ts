import { Bloc } from "@/packages/bloc/bloc";

export abstract class PaymentsSettingsTabEvent {}

export class PaymentsSettingsTabUpdated extends PaymentsSettingsTabEvent {
  constructor(readonly index: number) {
    super();
  }
}

export class PaymentsSettingsTabBloc extends Bloc<PaymentsSettingsTabEvent, number> {
  constructor(initial: number) {
    super(initial);
    this.on(PaymentsSettingsTabUpdated, ({ index }, emit) => emit(index));
  }
}
