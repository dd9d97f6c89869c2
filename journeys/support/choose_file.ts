import type { FileChooser, Locator } from "@playwright/test";

/** Taps what opens the phone's files, and takes these. */
export async function chooseFile(
  opener: Locator,
  file: Parameters<FileChooser["setFiles"]>[0],
): Promise<void> {
  const [chooser] = await Promise.all([opener.page().waitForEvent("filechooser"), opener.click()]);
  await chooser.setFiles(file);
}
