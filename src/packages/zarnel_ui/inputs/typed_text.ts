/** The text of a field whose owner keeps it too, and may answer late. */
export interface TypedText {
  readonly text: string;
  /** The owner gave this last. */
  readonly given?: string;
  /** The owner was told these and hasn't given them back yet. The oldest comes first. */
  readonly unanswered: readonly string[];
}

export function typed(before: TypedText, text: string): TypedText {
  return { ...before, text, unanswered: [...before.unanswered, text] };
}

/** An owner who gives back what was typed a while ago changes nothing. Another text replaces what is there. */
export function answered(before: TypedText, given: string | undefined): TypedText {
  if (given === before.given) return before;
  const echo = given === undefined ? -1 : before.unanswered.indexOf(given);
  if (echo >= 0) return { ...before, given, unanswered: before.unanswered.slice(echo + 1) };
  return { text: given ?? before.text, given, unanswered: [] };
}
