import {
  captureException,
  init,
  addBreadcrumb as leaveBreadcrumb,
  setUser,
  TouchEventBoundary,
} from "@sentry/react-native";
import type { ReactNode } from "react";
import { type ErrorReportingOptions, mayTakeScreenshot } from "./options";

export { type ErrorReportingOptions, forbidScreenshots } from "./options";

export async function startErrorReporting(options: ErrorReportingOptions): Promise<void> {
  const { address, release, clean } = options;
  if (!address) return;
  init({
    dsn: address,
    release,
    tracesSampleRate: 0.001,
    attachScreenshot: true,
    beforeScreenshot: mayTakeScreenshot,
    beforeBreadcrumb: (crumb) => {
      const url = crumb.data?.url;
      return {
        ...crumb,
        message: crumb.message && clean(crumb.message),
        data: typeof url === "string" ? { ...crumb.data, url: clean(url) } : crumb.data,
      };
    },
  });
}

/** A step on the way to the next report. */
export function addBreadcrumb(text: string): void {
  leaveBreadcrumb({ message: text });
}

export function reportError(error: unknown): void {
  captureException(error);
}

export function setReportUser(id: string): void {
  setUser({ id });
}

/** Taps inside become steps on the way to the next report. */
export function TapRecorder({ children }: { children: ReactNode }) {
  return <TouchEventBoundary>{children}</TouchEventBoundary>;
}
