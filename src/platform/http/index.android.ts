import { File } from "expo-file-system";
import { isBrokenOff } from "./broken_off";
import { plainFetch } from "./plain_fetch";
import { takeSent } from "./sent_ahead";
import { withItsLoss } from "./with_its_loss";

export function fetch(url: string, init: RequestInit = {}): Promise<Response> {
  const answering = takeSent(url, init) ?? plainFetch(url, init);
  return withItsLoss(init.method === "HEAD" ? answering : answering.then(withWholeBody));
}

/**
 * When a connection breaks off, the fetch of expo 57 hands over the part that came as if it were all. When it is
 * updated, see whether such an answer fails by itself.
 */
function withWholeBody(answer: Response): Response {
  const readBytes = answer.arrayBuffer.bind(answer);
  answer.arrayBuffer = async () => {
    const bytes = await readBytes();
    const length = Number(answer.headers.get("content-length"));
    if (bytes.byteLength < length) throw new Error(`${bytes.byteLength} of ${length} bytes came`);
    return bytes;
  };
  // The length of a text is often unknown: it travels compressed.
  const readText = answer.text.bind(answer);
  answer.text = async () => {
    const text = await readText();
    if (isBrokenOff(text, answer)) throw new Error(`Only ${text.length} characters came`);
    return text;
  };
  return answer;
}

/** Gives the address to which another one redirects, if it does. A browser tells only the end of the whole chain. */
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
  const content = await file.bytes(); // The file is read now, so that one that is gone doesn't look like a lost connection.
  // The phone's fetch takes any object that can hand over its bytes.
  form.append(field, { name, type: file.type, bytes: async () => content } as unknown as Blob);
}
