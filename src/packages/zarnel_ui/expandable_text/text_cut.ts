export interface TextCutProps {
  text: string;
  /** This has to find room behind the shortened text, on its last line. */
  ending: string;
  lines: number;
  /** Tells how much of the text fits. Undefined when all of it does. */
  onCut: (length: number | undefined) => void;
}

/** The nearest place at or before `length` that splits neither an emoji nor a letter from its accent. */
export function characterBoundary(text: string, length: number): number {
  let end = length;
  while (end > 0 && !isBoundary(text, end)) end--;
  return end;
}

const joined = /^(\p{M}|\u200D|[\u{1F3FB}-\u{1F3FF}])/u;

function isBoundary(text: string, at: number): boolean {
  const next = text.charCodeAt(at);
  const isInsidePair = next >= 0xdc00 && next <= 0xdfff;
  return !isInsidePair && !joined.test(text.slice(at, at + 2)) && text[at - 1] !== "\u200D";
}
