import type { Props } from "./view.ts";

type Hear = (event: string, details: object) => void;

/**
 * What an Android field holds beside the app, as React Native 0.86 has it: it counts its edits, and drops a text from
 * the app that answers an earlier one.
 */
export class TextField {
  text = "";
  props: Props = {};
  private caret = 0;
  private toldCaret = 0;
  private edits = 0;
  /** The app has drawn the field with this last. */
  private drawn = "";
  /** The keyboard is composing this: with each letter it puts the whole word in place of what is marked. */
  private word = "";
  private marked = 0;

  constructor(
    private readonly hear: Hear,
    private readonly hasFocus: () => boolean,
  ) {}

  type(letter: string): void {
    const { secureTextEntry, keyboardType = "default" } = this.props;
    const isComposed = /\p{L}/u.test(letter) && keyboardType === "default" && !secureTextEntry;
    if (!isComposed) this.endWord();
    const added = this.edit(this.marked, this.word + letter);
    if (!isComposed) return;
    this.word = added;
    this.marked = added.length;
  }

  delete(): void {
    this.endWord();
    this.edit(1, "");
  }

  endWord(): void {
    this.word = "";
    this.marked = 0;
  }

  tellCaret(): void {
    if (this.caret === this.toldCaret || !this.hasFocus()) return;
    this.toldCaret = this.caret;
    this.hear("topSelectionChange", { selection: this.selection });
  }

  /** The app has drawn the field. The caret stays as far from the end as it was. */
  draw(props: Props): void {
    this.props = props;
    const { text = "", mostRecentEventCount = 0 } = props as Record<string, never>;
    if (text === this.drawn || mostRecentEventCount < this.edits) return;
    this.drawn = text;
    const rest = this.text.length - this.caret;
    this.put(text);
    this.moveCaret(this.text.length - rest);
  }

  /** The app's command "setTextAndSelection". */
  change(answered: number, text: string | null, caret: number): void {
    if (answered < this.edits) return;
    if (text !== null) this.put(text);
    if (caret >= 0) this.moveCaret(caret);
  }

  /** Replaces so many letters before the caret, and tells the app. Gives what there was room for. */
  private edit(count: number, text: string): string {
    const start = Math.max(0, this.caret - count);
    const [before, after] = [this.text.slice(0, start), this.text.slice(this.caret)];
    const added = text.slice(0, Math.max(0, this.room - before.length - after.length));
    if (added === this.text.slice(start, this.caret)) return added;
    this.text = before + added + after;
    this.caret = start + added.length;
    const { selection } = this;
    this.hear("topChange", { text: this.text, selection, eventCount: ++this.edits });
    this.tellCaret();
    return added;
  }

  /** A word that was changed isn't marked any more. The keyboard sees only whether the caret has moved. */
  private put(text: string): void {
    const { length } = this.text;
    const start = this.caret - this.marked;
    this.text = text.slice(0, this.room);
    if (!text) this.endWord();
    if (!text.startsWith(this.word, start)) this.marked = 0;
    this.moveCaret(length ? (this.caret * text.length) / length : text.length);
  }

  private moveCaret(to: number): void {
    const caret = Math.max(0, Math.min(Math.trunc(to), this.text.length));
    if (caret !== this.caret) this.endWord();
    this.caret = caret;
    this.tellCaret();
  }

  private get room(): number {
    return Number(this.props.maxLength ?? Infinity);
  }

  private get selection() {
    return { start: this.caret, end: this.caret };
  }
}
