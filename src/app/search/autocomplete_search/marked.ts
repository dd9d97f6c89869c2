import { plain } from "@/packages/localization/plain";

interface Piece {
  text: string;
  isMatch: boolean;
  /** The place where the piece begins. */
  at: number;
}

export function marked(text: string, term: string): readonly Piece[] {
  const sought = plain(term.trim());
  const searched = plain(text);
  // A few letters change their length in capitals. Then a place in one text means nothing in the other.
  if (sought === "" || searched.length !== text.length) return [{ text, isMatch: false, at: 0 }];

  const pieces: Piece[] = [];
  const add = (from: number, to: number, isMatch: boolean) => {
    if (to > from) pieces.push({ text: text.slice(from, to), isMatch, at: from });
  };
  let done = 0;
  for (let at = searched.indexOf(sought); at >= 0; at = searched.indexOf(sought, done)) {
    add(done, at, false);
    done = at + sought.length;
    add(at, done, true);
  }
  add(done, text.length, false);
  return pieces;
}
