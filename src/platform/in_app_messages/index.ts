import { noteRequest } from "../developer_choices";

/** Shows the campaign that waits for this event, if there is one. */
export function triggerInAppMessage(event: string): void {
  noteRequest("in_app_message", event);
}
