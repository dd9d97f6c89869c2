import { fetch as expoFetch } from "expo/fetch";
import { File } from "expo-file-system";

export function fetch(url: string, init: RequestInit = {}): Promise<Response> {
  return expoFetch(url, init as Parameters<typeof expoFetch>[1]) as unknown as Promise<Response>;
}

/** Where an address redirects to, if it does. A browser tells only the end of the whole chain. */
export async function redirectTarget(url: string): Promise<string | undefined> {
  const answer = await fetch(url, { redirect: "manual" });
  await answer.body?.cancel();
  return answer.headers.get("location") ?? undefined;
}

/** Adds the file at the path to a form, under the given file name. */
export async function appendFile(
  form: FormData,
  field: string,
  path: string,
  name: string,
): Promise<void> {
  const file = new File(path);
  // The phone's fetch takes any object that can hand over its bytes.
  form.append(field, { name, type: file.type, bytes: () => file.bytes() } as unknown as Blob);
}
