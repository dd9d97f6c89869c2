/** A push message as the phone's service hands it over. */
export type PushData = Record<string, unknown>;
