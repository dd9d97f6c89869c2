import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class ReportConversationState extends Value {}
export class ReportConversationInitial extends ReportConversationState {}
export class ReportConversationReportInProgress extends ReportConversationState {}
export class ReportConversationReportSuccess extends ReportConversationState {}
export class ReportConversationReportError extends ReportConversationState {
  constructor(readonly exception: ApiResponseException) {
    super();
  }
}

export class ReportConversationCubit extends RequestCubit<ReportConversationState> {
  readonly submitReport = this.sends(
    (conversationId: string, message: string) =>
      this.repository.submitConversationReport(conversationId, message),
    {
      during: () => new ReportConversationReportInProgress(),
      done: () => new ReportConversationReportSuccess(),
      failed: (exception) => new ReportConversationReportError(exception),
    },
  );

  constructor(
    private readonly repository: Pick<Repository, "submitConversationReport"> = locate(
      "repository",
    ),
  ) {
    super(new ReportConversationInitial());
  }
}
