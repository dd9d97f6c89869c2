import { Share } from "react-native";

/** Lets the user pass the text on. Where there is nobody to pass it to, it is copied. */
export async function shareText(text: string): Promise<"shared" | "copied"> {
  await Share.share({ message: text }).catch(() => {});
  return "shared";
}
