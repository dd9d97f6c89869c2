import { beforeEach, expect, it, vi } from "vitest";
import { PrivacyConsent } from "@/core/data/models/privacy_consent";
import { storeConsent } from "@/core/data/stored_consent";
import { ZLogger } from "@/packages/zlogger/zlogger";
import { phone } from "@/platform/developer_choices";
import { handleApiHeaders } from "./handle_api_headers";

/** What the stand-ins of the measurement services were asked. */
const { requests } = phone;
const report = vi.fn();
const logger = new ZLogger([{ log: report, configureUserContext() {} }]);

beforeEach(async () => {
  requests.length = 0;
  report.mockClear();
  await storeConsent(PrivacyConsent.full);
});

it("passes the server's events on in their order", () => {
  const headers = new Headers({
    "x-facebook-events": '[{"name": "c", "properties": {"ids": [1, 2]}}]',
    "x-firebase-events": '[{"name": "a", "properties": {"x": 1}}, {"name": "b", "properties": {}}]',
  });
  handleApiHeaders(headers, logger);
  expect(requests).toMatchObject([
    { facility: "analytics", details: ["a", { x: 1 }] },
    { facility: "analytics", details: ["b", {}] },
    { facility: "app_event", details: ["c", { ids: "[1,2]" }, 1] },
  ]);
  expect(report).not.toHaveBeenCalled();
});

it.each(["[{", '{"name": "a"}', '[{"name": "a", "properties": {}}, {"name": 5}]'])(
  "reports and drops %s, and nothing else",
  (written) => {
    const headers = new Headers({
      "X-Firebase-Events": written,
      "X-Facebook-Events": '[{"name": "b", "properties": {}}]',
    });
    handleApiHeaders(headers, logger);
    expect(requests).toMatchObject([{ facility: "app_event", details: ["b", {}, 1] }]);
    expect(report).toHaveBeenCalledOnce();
  },
);
