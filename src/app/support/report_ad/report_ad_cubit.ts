import { RequestCubit } from "@/core/containers/request_cubit";
import type { ReportOptions } from "@/core/data/models/report_options";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class ReportAdState extends Value {
  static override readonly toldOnce: News<ReportAdState> = ["submitted", "error"];

  readonly reportOptions?: ReportOptions;
  readonly isLoading: boolean = true;
  readonly reason?: string;
  readonly reasonLabel?: string;
  readonly message?: string;
  readonly isSubmitting: boolean = false;
  readonly submitted?: boolean;
  readonly error?: ApiResponseException;
}

export class ReportAdCubit extends RequestCubit<ReportAdState> {
  readonly fetchOptionsList = this.loads(() => this.repository.getReportOptions(this.adId), {
    during: () => this.state.copyWith({ isLoading: true }),
    done: (reportOptions) => this.state.copyWith({ isLoading: false, reportOptions }),
    failed: (error) => this.state.copyWith({ isLoading: false, error }),
  });

  readonly submit = this.sends(
    () => this.repository.submitReport(this.adId, this.state.reason, this.state.message),
    {
      during: () => this.state.copyWith({ isSubmitting: true }),
      done: () => this.state.copyWith({ isSubmitting: false, submitted: true }),
      failed: (error) => this.state.copyWith({ isSubmitting: false, error }),
    },
  );

  constructor(
    private readonly adId: string,
    private readonly repository: Pick<Repository, "getReportOptions" | "submitReport"> = locate(
      "repository",
    ),
  ) {
    super(new ReportAdState());
    void this.fetchOptionsList();
  }

  updateReason(reason: string, reasonLabel: string): void {
    this.emit(this.state.copyWith({ reason, reasonLabel }));
  }

  updateMessage(message: string): void {
    this.emit(this.state.copyWith({ message }));
  }
}
