export interface Piece {
  readonly text: string;
  /** The address that the piece leads to, if any. */
  readonly link?: string;
}

const address =
  /(?:https?:\/\/)?(?:www\.)?[-a-z0-9@:%._+~#=]{2,256}\.[a-z]{2,4}\b[-a-z0-9@:%_+.~#?&/=]*/gi;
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
    for (const { 0: match, index } of text.matchAll(address)) {
      const found = match.endsWith(".") ? match.slice(0, -1) : match;
      const link = /^https?:\/\//i.test(found) ? found : `https://${found}`;
      if (!isPlain(link)) continue;
      if (index > end) pieces.push({ text: text.slice(end, index) });
      pieces.push({ text: link, link });
      end = index + found.length;
    }
    if (end < text.length) pieces.push({ text: text.slice(end) });
    return pieces;
  },
};
