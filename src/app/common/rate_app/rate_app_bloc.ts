import { Analytics } from "@/core/analytics/analytics";
import { Bloc } from "@/packages/bloc/bloc";
import { sequential } from "@/packages/bloc/transformers";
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
/** There is nothing to ask. */
export class RatePromptCompleted extends RateAppState {}
export class RatePromptVisible extends RateAppState {}
/** The user has just answered. */
export class RatePromptSuccess extends RateAppState {
  constructor(readonly status: RateCompleteStatus) {
    super();
  }
}

/** Whether the question for a rating stands among the listings, and what the user answered. */
export class RateAppBloc extends Bloc<RateAppEvent, RateAppState> {
  constructor(private readonly rating = new AppRateManager()) {
    super(new RatePromptCompleted());
    this.on(
      RateAppEvent,
      (event, emit) => {
        const status = this.answer(event);
        if (status) emit(new RatePromptSuccess(status));
        emit(rating.shouldRequestRating ? new RatePromptVisible() : new RatePromptCompleted());
      },
      sequential,
    );
    this.add(new CheckForRateEligibility());
  }

  private answer(event: RateAppEvent): RateCompleteStatus | undefined {
    if (event instanceof AppRated) {
      Analytics.logEvent("rate_app", { rating: event.stars });
      this.rating.stopAsking();
      return event.stars > 4 ? "ratedHigh" : "ratedLow";
    }
    if (event instanceof NeverAskAgain) {
      Analytics.logEvent("rate_never");
      this.rating.stopAsking();
      return "neverRate";
    }
    if (event instanceof RateLater) {
      Analytics.logEvent("rate_later");
      this.rating.remindLater();
      return "rateLater";
    }
    return undefined;
  }
}
