export async function copyText(text: string): Promise<void> {
  await navigator.clipboard.writeText(text);
}

/** Gives nothing when the clipboard holds no text or may not be read. */
export async function readClipboard(): Promise<string | undefined> {
  try {
    // Asking for a permission in the middle of something else would startle, so it is read only where it was given.
    const { state } = await navigator.permissions.query({
      name: "clipboard-read" as PermissionName,
    });
    return state === "granted" ? (await navigator.clipboard.readText()) || undefined : undefined;
  } catch {
    return undefined;
  }
}
