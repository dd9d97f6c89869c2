import { filtered } from "./edit_value";

const emojis =
  /(\u00a9|\u00ae|[\u200b-\u200f\u2028-\u202e\u2060-\u206f\u2190-\u3300]|\u20e3|\ufe0f|\ud83c[\ud000-\udfff]|\ud83d[\ud000-\udfff]|\ud83e[\ud000-\udfff])/g;

/** Takes emoji, pictographs and what is invisible out of typed text. */
export const blacklistEmojis = (text: string) => text.replace(emojis, "");

/** Fields that take no emoji use this. */
export const withoutEmojis = filtered(blacklistEmojis);
