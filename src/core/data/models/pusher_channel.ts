import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** The realtime channel of a user, a conversation or an order. */
export class PusherChannel extends record(
  { name: text().opt(), type: text().opt() },
  { equality: "identity" },
) {
  /** The name to subscribe to. */
  get channel(): string {
    return `${this.type}-${this.name}`;
  }
}
