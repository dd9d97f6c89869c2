import type { ReactNode } from "react";
import { noteRequest } from "../developer_choices";
import type { ErrorReportingOptions } from "./options";

export { type ErrorReportingOptions, forbidScreenshots } from "./options";

export async function startErrorReporting(_options: ErrorReportingOptions): Promise<void> {}

/** Notes a step on the way to the next report. */
export function addBreadcrumb(text: string): void {
  noteRequest("breadcrumb", text);
}

/** The next report won't tell of this step. */
export function removeBreadcrumb(text: string): void {
  noteRequest("breadcrumb_removed", text);
}

export function reportError(error: unknown): void {
  noteRequest("error_report", String(error));
}

export function setReportUser(id: string | undefined): void {
  noteRequest("report_user", id);
}

/** Taps inside become steps on the way to the next report. */
export function TapRecorder({ children }: { children: ReactNode }) {
  return children;
}
