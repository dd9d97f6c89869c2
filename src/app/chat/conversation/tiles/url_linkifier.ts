export interface Piece {
  readonly text: string;
  /** The address that the piece leads to, if any. */
  readonly link?: string;
}

/**
 * An address begins with "http" or where a word does, after the character before it. Tried at every letter, a long text
 * would take seconds on a phone.
 */
const address =
  /(https?:\/\/|^|[^-a-z0-9@:%._+~#=])(?:www\.)?[-a-z0-9@:%._+~#=]{2,256}\.[a-z]{2,4}\b[-a-z0-9@:%_+.~#?&/=]*/gi;
const emailAddress = /[a-z0-9._%+-]@[a-z0-9.-]+\.[a-z]{2}/i;

/** What stands before an "@" reads as the page that the address leads to. */
function isPlain(link: string): boolean {
  try {
    const { username, password } = new URL(link);
    return username === "" && password === "";
  } catch {
    return false;
  }
}

export const ZarnelUrlLinkifier = {
  /** Finds the web addresses in a text. One with an e-mail address in it gets no links at all. */
  parse(text: string): readonly Piece[] {
    if (emailAddress.test(text)) return [{ text }];
    const pieces: Piece[] = [];
    let end = 0;
    for (const { 0: match, 1: beginning = "", index } of text.matchAll(address)) {
      const start = beginning.length === 1 ? index + 1 : index;
      const found = text.slice(start, index + match.length).replace(/\.$/, "");
      const link = /^https?:\/\//i.test(found) ? found : `https://${found}`;
      if (!isPlain(link)) continue;
      if (start > end) pieces.push({ text: text.slice(end, start) });
      pieces.push({ text: link, link });
      end = start + found.length;
    }
    if (end < text.length) pieces.push({ text: text.slice(end) });
    return pieces;
  },
};
