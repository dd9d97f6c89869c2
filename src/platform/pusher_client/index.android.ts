import type PusherClient from "pusher-js";

export type { PusherClient };

/**
 * On the phone pusher-js 8.6 has the class under a name of its own, which its types leave out. Try the plain
 * import when it is updated.
 */
export async function loadPusherClient(): Promise<typeof PusherClient> {
  const library = await import("pusher-js");
  return (library as unknown as { Pusher: typeof PusherClient }).Pusher;
}
