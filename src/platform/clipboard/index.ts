export async function copyText(text: string): Promise<void> {
  try {
    await navigator.clipboard.writeText(text);
  } catch {
    copyAsSelected(text);
  }
}

/** Only addresses with HTTPS have the clipboard itself, and not all may write to it. What is selected can be copied everywhere. */
function copyAsSelected(text: string): void {
  const selection = getSelection();
  const copied = document.createElement("pre");
  copied.append(text);
  document.body.append(copied);
  selection?.selectAllChildren(copied);
  const isCopied = document.execCommand("copy");
  selection?.removeAllRanges();
  copied.remove();
  if (!isCopied) throw new Error("The browser copies nothing");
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
