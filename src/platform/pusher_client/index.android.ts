import type PusherClient from "pusher-js";

export type { PusherClient };

/** The phone's part of the library has the class under a name of its own, which the types leave out. */
export async function loadPusherClient(): Promise<typeof PusherClient> {
  const library = await import("pusher-js");
  return (library as unknown as { Pusher: typeof PusherClient }).Pusher;
}
