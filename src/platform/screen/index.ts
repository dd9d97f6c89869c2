/** A browser window keeps the shape that its user gives it. */
export async function lockPortrait(): Promise<void> {}

/** Whether the icons of the status bar are light or dark. */
export function setStatusBarIcons(_shade: "light" | "dark"): void {}
