import { DateTimeHelper } from "@/app/common/date_time_helper";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class VacationModeState extends Value {
  static override readonly toldOnce: News<VacationModeState> = ["error", "isProcessDone"];

  readonly isVacationModeActive: boolean;
  readonly isLoading: boolean = false;
  readonly error?: ApiResponseException;
  readonly isProcessDone?: boolean;
  /** Only once the switch tells something else than when the page was opened. */
  readonly canSubmit: boolean = false;

  constructor(readonly vacationExpiresAt?: Date) {
    super();
    this.isVacationModeActive = vacationExpiresAt !== undefined;
  }
}

export class VacationModeCubit extends RequestCubit<VacationModeState> {
  readonly submitVacationMode = this.sends(
    () => {
      const { isVacationModeActive, vacationExpiresAt } = this.state;
      if (!isVacationModeActive) return this.repository.deactivateVacationMode();
      if (!vacationExpiresAt) return undefined;
      const day = DateTimeHelper.formatToDateWithDashesReversed(vacationExpiresAt);
      return this.repository.activateVacationMode(day);
    },
    {
      during: () => this.state.copyWith({ isLoading: true }),
      done: () => this.state.copyWith({ isLoading: false, isProcessDone: true }),
      failed: (error) => this.state.copyWith({ isLoading: false, error }),
    },
  );

  constructor(
    private readonly expiresAtOnOpen: Date | undefined,
    private readonly repository: Pick<
      Repository,
      "activateVacationMode" | "deactivateVacationMode"
    > = locate("repository"),
  ) {
    super(new VacationModeState(expiresAtOnOpen));
  }

  setVacationModeStatus(isVacationModeActive: boolean): void {
    const canSubmit = isVacationModeActive !== (this.expiresAtOnOpen !== undefined);
    this.emit(this.state.copyWith({ isVacationModeActive, canSubmit }));
  }

  updateVacationDate(vacationExpiresAt: Date): void {
    this.emit(this.state.copyWith({ vacationExpiresAt }));
  }
}
