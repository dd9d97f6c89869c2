import { FirebaseAnalyticsEvent } from "@/core/data/models/firebase_analytics_event";
import { list, of } from "@/packages/record/kinds";
import type { ZLogger } from "@/packages/zlogger/zlogger";
import { Analytics } from "./analytics";

const doors = {
  "X-Firebase-Events": Analytics.logEvent,
  "X-Facebook-Events": Analytics.logFBEvent,
};

const events = list(of(() => FirebaseAnalyticsEvent));

/** Passes on the events that the server wants measured. Unreadable ones are dropped: the answer itself is fine. */
export function handleApiHeaders(headers: Headers, logger: ZLogger): void {
  for (const [header, log] of Object.entries(doors)) {
    const written = headers.get(header);
    if (written === null) continue;
    try {
      for (const { name, properties } of events.kind.read(JSON.parse(written)))
        log(name, properties);
    } catch (error) {
      logger.log(`${header} can't be read`, error);
    }
  }
}
