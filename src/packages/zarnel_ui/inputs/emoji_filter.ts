import { filtered } from "./edit_value";

const emojis =
  /(\u00a9|\u00ae|[\u2000-\u20AB]|[\u20AD-\u3300]|\ud83c[\ud000-\udfff]|\ud83d[\ud000-\udfff]|\ud83e[\ud000-\udfff])/g;

/** Takes emoji and pictographs out of typed text; the euro sign stays. */
export const blacklistEmojis = (text: string) => text.replace(emojis, "");

/** Fields that take no emoji use this. */
export const withoutEmojis = filtered(blacklistEmojis);
