import { copyText } from "../clipboard";

/** Lets the user pass the text on. Where there is nobody to pass it to, it is copied. */
export async function shareText(text: string): Promise<"shared" | "copied"> {
  if (!navigator.share) {
    await copyText(text);
    return "copied";
  }
  // Closing the sheet without choosing is reported as an error.
  await navigator.share({ text }).catch(() => {});
  return "shared";
}
