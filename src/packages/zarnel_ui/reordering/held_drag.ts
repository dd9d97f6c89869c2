/** What happens to a view that is held for a moment and then moved about. */
export interface HeldDrag {
  onLift: () => void;
  /** Gets how far the view is from where it was lifted. */
  onMove: (x: number, y: number) => void;
  onDrop: () => void;
}

/** So long a finger rests on a view before it lifts it. */
export const holdMs = 500;
/** A finger that moves further than this doesn't rest. */
export const restingMoves = 8;
