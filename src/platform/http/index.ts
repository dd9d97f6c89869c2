import { readFile } from "../files";
import { takeSent } from "./sent_ahead";
import { withItsLoss } from "./with_its_loss";

/**
 * A browser never hands over an answer that redirects: there, the answer of the followed address is
 * what a request with `redirect: "manual"` gets.
 */
export function fetch(url: string, init: RequestInit = {}): Promise<Response> {
  const isBrowser = typeof document !== "undefined";
  return withItsLoss(
    takeSent(url, init) ??
      globalThis.fetch(
        url,
        isBrowser && init.redirect === "manual" ? { ...init, redirect: "follow" } : init,
      ),
  );
}

/** Gives the address to which another one redirects, if it does. A browser tells only the end of the whole chain. */
export async function redirectTarget(url: string): Promise<string | undefined> {
  const answer = await fetch(url, { redirect: "manual" });
  await answer.body?.cancel();
  return answer.headers.get("location") ?? (answer.redirected ? answer.url : undefined);
}

/** Adds the file at the path to a form, under the given file name. */
export async function appendFile(
  form: FormData,
  field: string,
  path: string,
  name: string,
): Promise<void> {
  form.append(field, await readFile(path), name);
}
