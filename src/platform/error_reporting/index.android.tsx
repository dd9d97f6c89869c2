import {
  captureException,
  getIsolationScope,
  init,
  addBreadcrumb as leaveBreadcrumb,
  screenshotIntegration,
  setUser,
  TouchEventBoundary,
} from "@sentry/react-native";
import type { ReactNode } from "react";
import { cleanTexts } from "./clean_texts";
import { type ErrorReportingOptions, mayTakeScreenshot } from "./options";

export { type ErrorReportingOptions, forbidScreenshots } from "./options";

export async function startErrorReporting(options: ErrorReportingOptions): Promise<void> {
  const { address, release, clean, mayShowScreen } = options;
  if (!address) return;
  init({
    dsn: address,
    release,
    tracesSampleRate: 0.001,
    // The option of this name in @sentry/react-native 7.11 also has the native part take pictures, which asks
    // nobody. When it is updated, see whether that part asks, too.
    integrations: [screenshotIntegration()],
    beforeScreenshot: () => mayTakeScreenshot() && mayShowScreen(),
    // The service notes requests by itself, with their whole addresses.
    beforeBreadcrumb: (crumb) => cleanTexts(crumb, clean),
    beforeSendSpan: (span) => cleanTexts(span, clean),
  });
}

/** Notes a step on the way to the next report. */
export function addBreadcrumb(text: string): void {
  leaveBreadcrumb({ message: text });
}

/** The next report won't tell of this step. */
export function removeBreadcrumb(text: string): void {
  const steps = getIsolationScope();
  const { breadcrumbs } = steps.getScopeData();
  steps.clearBreadcrumbs();
  for (const step of breadcrumbs) if (step.message !== text) steps.addBreadcrumb(step);
}

export function reportError(error: unknown): void {
  captureException(error);
}

export function setReportUser(id: string | undefined): void {
  setUser(id === undefined ? null : { id });
}

/** Taps inside become steps on the way to the next report. */
export function TapRecorder({ children }: { children: ReactNode }) {
  return <TouchEventBoundary>{children}</TouchEventBoundary>;
}
