/** These props let a screen reader move a tile. The view lies under the tile, and the tile's buttons above. */
export const adjustable = (moveBy: (places: number) => void): object => ({
  accessible: true,
  style: { position: "absolute", inset: 0 },
  accessibilityActions: [{ name: "increment" }, { name: "decrement" }],
  onAccessibilityAction(event: { nativeEvent: { actionName: string } }) {
    moveBy(event.nativeEvent.actionName === "increment" ? 1 : -1);
  },
});
