import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { Cubit } from "@/packages/bloc/cubit";

export interface SheetOptions {
  kind: "sheet";
  /** Another colour, shape or size. */
  style?: StyleProp<ViewStyle>;
  /** Whether a drag downwards closes the sheet. */
  enableDrag: boolean;
  isDismissible: boolean;
  /** A scroll-controlled sheet may fill the page and rises above the keyboard. */
  isScrollControlled: boolean;
}

export interface DialogOptions {
  kind: "dialog";
  isDismissible: boolean;
}

/** A part of the window. */
export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Stands at the view that opened it. */
export interface MenuOptions {
  kind: "menu";
  anchor: Area;
  isDismissible: true;
}

export interface Overlay {
  readonly id: number;
  readonly options: SheetOptions | DialogOptions | MenuOptions;
  readonly build: () => ReactNode;
  readonly isLeaving: boolean;
}

/** What was opened closes by identity: only this sheet or dialog, and only while it is open. */
export interface OpenedOverlay<Result> {
  readonly result: Promise<Result | undefined>;
  close(result?: Result): void;
}

/** The sheets and dialogs that are open, the one in front last. */
export class OpenOverlays extends Cubit<readonly Overlay[]> {
  private nextId = 0;
  private readonly settle = new Map<number, (result: unknown) => void>();

  constructor() {
    super([]);
  }

  get front(): Overlay | undefined {
    return this.state.findLast((each) => !each.isLeaving);
  }

  open<Result>(options: Overlay["options"], build: () => ReactNode): OpenedOverlay<Result> {
    const id = this.nextId++;
    const result = new Promise<Result | undefined>((settle) =>
      this.settle.set(id, settle as (result: unknown) => void),
    );
    this.emit([...this.state, { id, options, build, isLeaving: false }]);
    return { result, close: (value) => this.closeOverlay(id, value) };
  }

  /** The overlay answers at once and stays in sight until it has moved out. */
  closeOverlay(id: number, result?: unknown): void {
    const settle = this.settle.get(id);
    if (!settle) return;
    this.settle.delete(id);
    this.emit(this.state.map((each) => (each.id === id ? { ...each, isLeaving: true } : each)));
    settle(result);
  }

  /** What a tap beside it, the back button or the escape key does. Answers whether something is open. */
  dismissFront(): boolean {
    const { front } = this;
    if (front?.options.isDismissible) this.closeOverlay(front.id);
    return front !== undefined;
  }

  remove(id: number): void {
    this.emit(this.state.filter((each) => each.id !== id));
  }
}

export const openOverlays = new OpenOverlays();
