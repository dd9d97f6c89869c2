import { display, insets } from "./display.ts";
import type { Frame, Point } from "./places.ts";
import type { Hear, View } from "./view.ts";

const height = 260;
const top = display.height - insets.bottom - height;
const comesAfterMs = 100;

interface Place {
  screenX: number;
  screenY: number;
  width: number;
  height: number;
}

export type Tell = (event: string, details: { endCoordinates: Place }) => void;

/**
 * Comes up for the field that has the focus. It lies over the foot of the app, whose window keeps its size: the app
 * hears where the keyboard begins, and has to end there by itself.
 */
export class Keyboard {
  /** The field that has the focus keeps it when the keyboard is put away. */
  field?: View;
  isUp = false;
  /** Whether it is up for nobody, or for a field that neither the app nor a finger has chosen. */
  isAstray = false;
  /** The field that it is up for although nobody sees it. */
  lost?: View;
  readonly top = top;
  private coming?: NodeJS.Timeout;

  constructor(
    private readonly hear: Hear,
    private readonly tell: Tell,
  ) {}

  isUpFor = ({ handle }: View): boolean => this.isUp && this.field?.handle === handle;

  covers = ({ y }: Point): boolean => this.isUp && y >= top;

  /** How much of the view can be seen above the keyboard. */
  leaves = ({ y, height }: Frame): number => (this.isUp ? Math.min(height, top - y) : height);

  focus(field: View): void {
    this.isAstray = false;
    this.lost = undefined;
    if (this.field?.handle !== field.handle) {
      if (this.field) this.hear(this.field.handle, "topBlur", {});
      this.field = field;
      this.hear(field.handle, "topFocus", {});
    }
    clearTimeout(this.coming);
    this.coming = undefined;
    if (field.props.showSoftInputOnFocus !== false)
      this.coming = setTimeout(this.show, comesAfterMs);
  }

  /** The field is gone, and the phone has given its focus to another one. The keyboard stays as it is. */
  passOn(field: View): void {
    this.isAstray = this.isUp;
    this.field = field;
    this.hear(field.handle, "topFocus", {});
  }

  /** The field is hidden, which takes its focus away. The keyboard stays until the field is gone. */
  lose(field: View): void {
    this.isAstray = this.isUp;
    this.lost = field;
    this.field = undefined;
    this.hear(field.handle, "topBlur", {});
  }

  blur({ handle }: View): void {
    if (this.field?.handle !== handle) return;
    this.field = undefined;
    this.hear(handle, "topBlur", {});
    this.hide();
  }

  private show = (): void => {
    this.coming = undefined;
    if (this.isUp) return;
    this.isUp = true;
    this.say("keyboardDidShow", top, height);
  };

  /** Answers whether there was a keyboard, or one on its way. */
  hide(): boolean {
    const wasComing = this.coming !== undefined;
    clearTimeout(this.coming);
    this.coming = undefined;
    this.lost = undefined;
    if (!this.isUp) return wasComing;
    this.isUp = false;
    this.isAstray = false;
    this.say("keyboardDidHide", display.height, 0);
    return true;
  }

  private say(event: string, screenY: number, height: number): void {
    this.tell(event, { endCoordinates: { screenX: 0, screenY, width: display.width, height } });
  }
}
