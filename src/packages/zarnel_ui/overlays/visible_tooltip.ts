import { Cubit } from "@/packages/bloc/cubit";

export interface Tooltip {
  readonly message: string;
  /** The place of what the tooltip explains, within the window. */
  readonly over: { x: number; y: number; width: number; height: number };
}

class VisibleTooltip extends Cubit<Tooltip | undefined> {
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    super(undefined);
  }

  show(tooltip: Tooltip): void {
    clearTimeout(this.timer);
    this.emit(tooltip);
    this.timer = setTimeout(() => this.hide(), 4000);
  }

  hide(): void {
    clearTimeout(this.timer);
    this.emit(undefined);
  }
}

export const visibleTooltip = new VisibleTooltip();
