import { preferences } from "@/platform/preferences";
import { deletePushToken, pushToken } from "@/platform/push_messages";

const isDeleted = "push_token_is_deleted";

/**
 * Whoever has signed out gets no more messages here. That takes a connection: a token that couldn't be
 * deleted counts as deleted, until it is.
 */
export function forgetPushToken(): Promise<void> {
  deletion ??= deleteToken().finally(() => {
    deletion = undefined;
  });
  return deletion;
}

/** Whoever asks meanwhile waits for the same one: a second could take the next person's token. */
let deletion: Promise<void> | undefined;

async function deleteToken(): Promise<void> {
  await preferences.write(isDeleted, "true");
  await deletePushToken();
  preferences.delete(isDeleted);
}

/** Deletes what the last sign-out had to leave. */
export async function forgetFormerPushToken(): Promise<void> {
  if (preferences.read(isDeleted)) await forgetPushToken();
}

/** The token for whoever is signed in now, never one of somebody before. */
export async function ownPushToken(): Promise<string | undefined> {
  await forgetFormerPushToken();
  return pushToken();
}
