import { Analytics } from "@/core/analytics/analytics";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { Value } from "@/packages/equality/value";
import { AppRateManager } from "./app_rate_manager";

export abstract class RateAppEvent extends Value {}
export class CheckForRateEligibility extends RateAppEvent {}
export class AppRated extends RateAppEvent {
  constructor(readonly stars: number) {
    super();
  }
}
export class NeverAskAgain extends RateAppEvent {}
export class RateLater extends RateAppEvent {}

export type RateCompleteStatus = "ratedHigh" | "ratedLow" | "neverRate" | "rateLater";

export abstract class RateAppState extends Value {}
export class RatePromptCompleted extends RateAppState {}
export class RatePromptVisible extends RateAppState {}
export class RatePromptSuccess extends RateAppState {
  constructor(readonly status: RateCompleteStatus) {
    super();
  }
}

export class RateAppBloc extends Bloc<RateAppEvent, RateAppState> {
  constructor(private readonly rating = new AppRateManager()) {
    super(new RatePromptCompleted());
    this.on(CheckForRateEligibility, (_, emit) => this.ask(emit));
    this.on(AppRated, ({ stars }, emit) => {
      Analytics.logEvent("rate_app", { rating: stars });
      rating.stopAsking();
      emit(new RatePromptSuccess(stars > 4 ? "ratedHigh" : "ratedLow"));
      this.ask(emit);
    });
    this.on(NeverAskAgain, (_, emit) => {
      Analytics.logEvent("rate_never");
      rating.stopAsking();
      emit(new RatePromptSuccess("neverRate"));
      this.ask(emit);
    });
    this.on(RateLater, (_, emit) => {
      Analytics.logEvent("rate_later");
      rating.remindLater();
      emit(new RatePromptSuccess("rateLater"));
      this.ask(emit);
    });
    this.add(new CheckForRateEligibility());
  }

  private ask(emit: Emit<RateAppState>): void {
    emit(this.rating.shouldRequestRating ? new RatePromptVisible() : new RatePromptCompleted());
  }
}
