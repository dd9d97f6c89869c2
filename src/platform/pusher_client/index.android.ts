import * as library from "pusher-js";

/** The phone's part of the library has the class under a name of its own, which the types leave out. */
export const PusherClient = (library as unknown as { Pusher: typeof library.default }).Pusher;
export type PusherClient = library.default;
