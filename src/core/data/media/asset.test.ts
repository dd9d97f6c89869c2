import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { fileSize, writeTemporaryFile } from "@/platform/files";
import { Asset } from "./asset";

let draw = vi.fn<() => unknown>();

beforeAll(() => {
  class Drawer {
    onmessage = (_: { data: unknown }) => {};
    postMessage = () => this.onmessage({ data: draw() });
  }
  vi.stubGlobal("Worker", Drawer);
});
afterAll(() => vi.unstubAllGlobals());

/** These workers fail to draw a picture as often as told. */
function failingWorkers(failures: number) {
  draw = vi.fn(() => (draw.mock.calls.length > failures ? new Blob(["jpeg"]) : "no memory"));
  return draw;
}

it.each([
  ["a.jpg", 600_000, false],
  ["a.jpg", 600_001, true],
  ["a.JPG", 1, true],
  ["a.png", 1, true],
])("%s of %i bytes is compressed: %s", async (name, size, expected) => {
  const path = await writeTemporaryFile(name, new Uint8Array(size));
  failingWorkers(0);
  expect((await new Asset({ path }).compressedPath()) !== path).toBe(expected);
});

it("makes one copy for all who ask, and a new one after a failure or a deletion", async () => {
  const picture = new Asset({ path: await writeTemporaryFile("a.png", new Uint8Array(1)) });
  failingWorkers(5);
  await expect(picture.compressedPath()).rejects.toThrow("no memory");
  const draw = failingWorkers(0);
  const copy = await picture.compressedPath();
  expect(await picture.compressedPath()).toBe(copy);
  expect(draw).toHaveBeenCalledTimes(1);
  await picture.deleteCompressed();
  expect(await picture.compressedPath()).not.toBe(copy);
});

it("leaves neither a picture nor its copy behind, once nobody needs it", async () => {
  const path = await writeTemporaryFile("a.png", new Uint8Array(1));
  const picture = new Asset({ path });
  failingWorkers(0);
  const copy = await picture.compressedPath();
  await picture.delete();
  for (const gone of [path, copy]) await expect(fileSize(gone)).rejects.toThrow();
});

it("tries to compress five times", async () => {
  const path = await writeTemporaryFile("a.png", new Uint8Array(1));
  failingWorkers(4);
  expect(await new Asset({ path }).compressedPath()).toMatch(/\.jpeg$/);
  const draw = failingWorkers(5);
  await expect(new Asset({ path }).compressedPath()).rejects.toThrow("no memory");
  expect(draw).toHaveBeenCalledTimes(5);
});
