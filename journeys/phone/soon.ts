import { setTimeout as pause } from "node:timers/promises";

/**
 * Gives the app half a minute to come to where this works. An `assert` in it needs a message: Node would look for
 * one in the code, which may take as long.
 */
export async function soon<Result>(act: () => Result): Promise<Result> {
  for (const end = Date.now() + 30_000; ; ) {
    await pause(50);
    try {
      return act();
    } catch (error) {
      if (Date.now() > end) throw error;
    }
  }
}
