import { noteRequest } from "../developer_choices";

export async function startCrashReporting(): Promise<void> {}

export function logForCrashReport(line: string): void {
  noteRequest("crash_log", line);
}

export function recordError(error: Error): void {
  noteRequest("crash_error", error.name, error.message);
}

export function setCrashReportUser(id = ""): void {
  noteRequest("crash_user", id);
}
