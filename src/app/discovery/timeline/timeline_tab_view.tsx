/** What followed sellers have added. Nothing is shown yet. */
export function TimelineTabView() {
  return null;
}
