import { expect, type FileChooser, type Locator } from "@playwright/test";

export async function chooseFile(
  opener: Locator,
  file: Parameters<FileChooser["setFiles"]>[0],
): Promise<void> {
  const [chooser] = await Promise.all([opener.page().waitForEvent("filechooser"), opener.click()]);
  // Safari clears away a field that no document holds.
  expect(await chooser.element().evaluate((field) => field.isConnected)).toBe(true);
  await chooser.setFiles(file);
}
