import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** The realtime channel may be a user's, a conversation's or an order's. */
export class PusherChannel extends record(
  { name: text().opt(), type: text().opt() },
  { equality: "identity" },
) {
  /** The name to subscribe to. */
  get channel(): string {
    return `${this.type}-${this.name}`;
  }
}
