import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { Cubit } from "@/packages/bloc/cubit";

export interface SheetOptions {
  kind: "sheet";
  /** Names a sheet for screen readers that shows no title. */
  label?: string;
  /** For another colour, shape or size. */
  style?: StyleProp<ViewStyle>;
  /** Whether a drag downwards closes the sheet. */
  enableDrag: boolean;
  isDismissible: boolean | "onlyByBackButton";
  /** A scroll-controlled sheet may fill the page and rises above the keyboard. */
  isScrollControlled: boolean;
}

interface DialogOptions {
  kind: "dialog";
  label?: string;
  isDismissible: boolean;
}

interface DrawerOptions {
  kind: "drawer";
  isDismissible: true;
}

/** A part of the window. */
export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A menu stands at the view that opened it. */
interface MenuOptions {
  kind: "menu";
  anchor: Area;
  isDismissible: true;
}

/** A tour points at views of the page. */
interface TourOptions {
  kind: "tour";
  isDismissible: true;
}

export interface Overlay {
  readonly id: number;
  readonly options: SheetOptions | DialogOptions | DrawerOptions | MenuOptions | TourOptions;
  readonly build: () => ReactNode;
  readonly isLeaving: boolean;
  /** Set while nothing but its own view closes it. */
  readonly isKept?: boolean;
  /** The page that it was opened on, and whether that page is now below another one. */
  readonly page?: string;
  readonly isBehind?: boolean;
}

/** Overlays are opened on these pages. */
interface PageStack {
  /** Gives the keys of the open pages, the one in front last. */
  keys(): readonly string[];
  /** Called when pages come or go. Gives a function that stops this. */
  onChange(listener: () => void): () => void;
}

/** What was opened closes by identity: only this sheet or dialog, and only while it is open. */
export interface OpenedOverlay<Result> {
  readonly result: Promise<Result | undefined>;
  close(result?: Result): void;
}

/** Whether a tap beside the overlay closes it. */
export const mayBeDismissed = ({ options, isKept }: Overlay) =>
  options.isDismissible === true && !isKept;

export const frontOf = (overlays: readonly Overlay[]) =>
  overlays.findLast((each) => !each.isLeaving && !each.isBehind);

/** What is leaving still covers the pages. */
export const isAnyInSight = (overlays: readonly Overlay[]) =>
  overlays.some(({ isBehind }) => !isBehind);

/** The one in front comes last. */
export class OpenOverlays extends Cubit<readonly Overlay[]> {
  private nextId = 0;
  private pages?: PageStack;
  private readonly settle = new Map<number, (result: unknown) => void>();

  constructor() {
    super([]);
  }

  get front(): Overlay | undefined {
    return frontOf(this.state);
  }

  /** An overlay stays with its page: out of sight while another page is in front, and gone when the page is. */
  followPages(pages: PageStack): () => void {
    this.pages = pages;
    return pages.onChange(() => {
      const open = pages.keys();
      for (const { id, page } of this.state) {
        if (page !== undefined && !open.includes(page)) this.closeOverlay(id);
      }
      // What the first page opened while it was being built belongs to it too.
      const isBehind = ({ page = open[0] }: Overlay) => page !== open.at(-1);
      this.emit(this.state.map((each) => ({ ...each, isBehind: isBehind(each) })));
    });
  }

  open<Result>(options: Overlay["options"], build: () => ReactNode): OpenedOverlay<Result> {
    const id = this.nextId++;
    const result = new Promise<Result | undefined>((settle) =>
      this.settle.set(id, settle as (result: unknown) => void),
    );
    const page = this.pages?.keys().at(-1);
    this.emit([...this.state, { id, options, build, isLeaving: false, page }]);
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

  keep(id: number, isKept: boolean): void {
    this.emit(this.state.map((each) => (each.id === id ? { ...each, isKept } : each)));
  }

  /** Does what the back button and the escape key do. Answers whether something was open. */
  dismissFront(): boolean {
    const { front } = this;
    if (front?.options.isDismissible && !front.isKept) this.closeOverlay(front.id);
    return front !== undefined;
  }

  remove(id: number): void {
    this.emit(this.state.filter((each) => each.id !== id));
  }
}

export const openOverlays = new OpenOverlays();
