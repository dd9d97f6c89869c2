import type { Frames } from "./frames.ts";
import type { TextField } from "./text_field.ts";

/** Some fields set their digits in groups. */
const bare = (text: string) => text.replace(/\s/g, "");

/**
 * Empties the field and types letter by letter. Every other letter is there before the app has answered the one
 * before it.
 */
export async function write(
  field: TextField,
  text: string,
  frames: Frames,
  hasKeyboard: () => boolean,
): Promise<void> {
  const press = (act: () => void) => {
    if (!hasKeyboard()) throw new Error(`The keyboard is gone after "${field.text}".`);
    act();
    return frames.pass();
  };
  field.endWord();
  for (let rest = field.text.length; rest > 0; rest--) await press(() => field.delete());
  await frames.pass();
  for (const [place, letter] of [...text].entries()) {
    await press(() => field.type(letter));
    if (place % 2 === 1) await frames.pass();
  }
  await frames.pass();
  if (hasKeyboard() && bare(field.text) !== bare(text))
    throw new Error(`"${text}" has become "${field.text}".`);
}
