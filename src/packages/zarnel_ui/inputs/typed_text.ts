/** The text of a field whose owner keeps it too, and may answer late. */
export interface TypedText {
  readonly text: string;
  /** What the owner gave last. */
  readonly given?: string;
  /** What the owner was told and hasn't given back yet, the oldest first. */
  readonly unanswered: readonly string[];
}

export function typed(before: TypedText, text: string): TypedText {
  return { ...before, text, unanswered: [...before.unanswered, text] };
}

/** An owner who gives back what was typed a while ago changes nothing; a text of his own replaces what is there. */
export function answered(before: TypedText, given: string | undefined): TypedText {
  if (given === before.given) return before;
  const echo = given === undefined ? -1 : before.unanswered.indexOf(given);
  if (echo >= 0) return { ...before, given, unanswered: before.unanswered.slice(echo + 1) };
  return { text: given ?? before.text, given, unanswered: [] };
}
