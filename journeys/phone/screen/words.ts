import type { View } from "./view.ts";

export const isWritten = ({ name }: View): boolean =>
  name === "RCTText" || name === "RCTVirtualText";

export const inOneLine = (text: string) => text.replace(/\s+/g, " ").trim();

/** Icons are letters of a font that stand in Unicode's private area. */
const lettersOf = ({ props }: View) => String(props.text).replace(/[\ue000-\uf8ff]/g, "");

const joined = (view: View, read: (inner: View) => string): string =>
  view.name === "RCTRawText"
    ? lettersOf(view)
    : view.children.map(read).join(isWritten(view) ? "" : " ");

/** Within another text, the spaces at the ends of a text count. */
const writtenIn = (view: View): string => joined(view, writtenIn);
export const textOf = (view: View): string => inOneLine(writtenIn(view));

/** What the app calls a view. A field may have its name from a view around it. */
export const labelOf = (view: View, around: readonly View[]): string | undefined => {
  const { accessibilityLabelledBy: id } = view.props;
  const named = id ? around.find(({ props }) => props.nativeID === id) : view;
  return named?.props.accessibilityLabel as string | undefined;
};

const saidOf = (view: View): string =>
  (view.props.accessibilityLabel as string | undefined) ?? joined(view, saidOf);

/** What a screen reader calls the view. */
export const nameOf = (view: View): string => inOneLine(saidOf(view));
