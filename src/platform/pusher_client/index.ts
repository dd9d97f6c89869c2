import type PusherClient from "pusher-js";

export type { PusherClient };

/** Only signed-in people need the client. */
export const loadPusherClient = async () => (await import("pusher-js")).default;
