import type { Page } from "@playwright/test";

/** Tells which texts in sight are cut, stick out of their button or overlap, such as "cut: Continue". */
export const unreadableTexts = (page: Page): Promise<string[]> => page.evaluate(look);

type Area = Pick<DOMRect, "left" | "right" | "top" | "bottom">;

/** Runs in the page, where nothing else of this file is known. */
function look() {
  const faults = new Set<string>();
  const lines: { text: string; element: Element; letters: Area }[] = [];

  /** Rounded sizes differ by a pixel or two. */
  const exceeds = (inner: Area, outer: Area) =>
    inner.left < outer.left - 2 ||
    inner.right > outer.right + 2 ||
    inner.top < outer.top - 2 ||
    inner.bottom > outer.bottom + 2;
  const overlap = (one: Area, other: Area) =>
    Math.min(one.right, other.right) - Math.max(one.left, other.left) > 2 &&
    Math.min(one.bottom, other.bottom) - Math.max(one.top, other.top) > 2;

  /** What is outside can't be seen, and no scrolling brings it in sight. */
  function roomAround(element: Element): Area {
    const room = { left: -Infinity, right: Infinity, top: -Infinity, bottom: Infinity };
    let [isFixedAcross, isFixedDown] = [true, true];
    for (let box: Element | null = element; box; box = box.parentElement) {
      const { overflowX, overflowY } = getComputedStyle(box);
      const { left, right, top, bottom } = box.getBoundingClientRect();
      const isWindow = box === document.documentElement;
      isFixedAcross &&= !/auto|scroll/.test(overflowX);
      isFixedDown &&= !/auto|scroll/.test(overflowY);
      if (isFixedAcross && (isWindow || overflowX !== "visible")) {
        room.left = Math.max(room.left, left);
        room.right = Math.min(room.right, right);
      }
      if (isFixedDown && (isWindow || overflowY !== "visible")) {
        room.top = Math.max(room.top, top);
        room.bottom = Math.min(room.bottom, bottom);
      }
    }
    return room;
  }

  function lettersOf(node: Node, element: Element): Area[] {
    const { fontSize, textOverflow, webkitLineClamp } = getComputedStyle(element);
    // What is meant to end in "…" is as large as its box.
    if (textOverflow === "ellipsis" || webkitLineClamp !== "none") {
      return [element.getBoundingClientRect()];
    }
    const range = document.createRange();
    range.selectNodeContents(node);
    return [...range.getClientRects()].map(({ left, right, top, bottom, height }) => {
      const gap = (height - Number.parseFloat(fontSize)) / 2;
      return { left, right, top: top + gap, bottom: bottom - gap };
    });
  }

  /** Whether no picture and no ground of something else lies over the text. */
  function isInFront(element: Element, { left, right, top, bottom }: Area): boolean {
    for (const front of document.elementsFromPoint((left + right) / 2, (top + bottom) / 2)) {
      if (front === element) return true;
      const { backgroundColor, backgroundImage } = getComputedStyle(front);
      const isClear = backgroundColor === "rgba(0, 0, 0, 0)" && backgroundImage === "none";
      if (!isClear || front.tagName === "IMG") return false;
    }
    return false;
  }

  // Without this, what takes no taps isn't found at its place.
  const allTappable = document.createElement("style");
  allTappable.append("* { pointer-events: auto !important }");
  document.head.append(allTappable);

  const nodes = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (nodes.nextNode()) {
    const text = nodes.currentNode.nodeValue?.trim() ?? "";
    const element = nodes.currentNode.parentElement;
    const isIcon = /^[\uE000-\uF8FF]?$/.test(text);
    if (isIcon || !element?.checkVisibility({ opacityProperty: true, visibilityProperty: true }))
      continue;
    if (element.closest("[inert]")) continue;
    const room = roomAround(element);
    const button = element.closest("a, button, [role=button], [role=link], [role=tab]");
    for (const letters of lettersOf(nodes.currentNode, element)) {
      if (!overlap(letters, room)) continue;
      if (exceeds(letters, room)) faults.add(`cut: ${text}`);
      else if (button && exceeds(letters, button.getBoundingClientRect())) {
        faults.add(`sticks out of its button: ${text}`);
      }
      if (isInFront(element, letters)) lines.push({ text, element, letters });
    }
  }

  allTappable.remove();

  for (const [place, one] of lines.entries()) {
    for (const other of lines.slice(place + 1)) {
      const isWithin = one.element.contains(other.element) || other.element.contains(one.element);
      if (!isWithin && overlap(one.letters, other.letters)) {
        faults.add(`overlap: ${one.text} | ${other.text}`);
      }
    }
  }
  return [...faults];
}
