import { expect, it } from "vitest";
import { phone } from "@/platform/developer_choices";
import { LoggerSentry } from "./logger_sentry";

it("takes back who was signed in once they have left, or somebody else has come", () => {
  const logger = new LoggerSentry();
  for (const id of ["7", "7", "8", undefined, undefined]) logger.configureUserContext(id);
  const steps = phone.requests.filter(({ facility }) => facility.startsWith("breadcrumb"));
  expect(steps.map(({ facility, details }) => `${facility}: ${details}`)).toEqual([
    "breadcrumb: User 7 authenticated",
    "breadcrumb: User 7 authenticated",
    "breadcrumb_removed: User 7 authenticated",
    "breadcrumb: User 8 authenticated",
    "breadcrumb_removed: User 8 authenticated",
  ]);
});
