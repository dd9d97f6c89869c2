import { expect, it, vi } from "vitest";
import { letTimeFly } from "@/core/testing/let_time_fly";
import { UnauthorizedFailure } from "@/packages/zarnel_api/api_exception";
import { RemoteFileClient } from "@/packages/zarnel_api/remote_client";
import { writeTemporaryFile } from "@/platform/files";
import { MediaUploadClient } from "./media_upload_client";

/** A video host on a line that spoils the pieces of the given numbers. */
function hostWith(spoiled: Record<number, "lost" | "answer lost" | 401> = {}) {
  const stored: Blob[] = [];
  let pieces = 0;
  const size = () => stored.reduce((sum, piece) => sum + piece.size, 0);
  const answer = (status: number, headers = {}) => new Response(null, { status, headers });
  const fetch = vi.fn(async (_: string, { method, body, headers }: RequestInit) => {
    const given = new Headers(headers);
    expect(given.get("videoid")).toBe("v1");
    if (method === "POST") return answer(201, { location: "/uploads/1" });
    if (method === "HEAD") return answer(200, { "upload-offset": String(size()) });
    const fault = spoiled[++pieces];
    if (fault === "lost") throw new TypeError("fetch failed");
    if (fault === 401) return answer(401);
    expect(Number(given.get("upload-offset"))).toBe(size());
    stored.push(body as Blob);
    if (fault) throw new TypeError("fetch failed");
    return answer(204, { "upload-offset": String(size()) });
  });
  const client = new RemoteFileClient({
    baseUrl: "https://market.example/api",
    fetch,
    hasInternetConnection: async () => true,
    reportError: vi.fn(),
  });
  return { uploads: new MediaUploadClient(client), stored, fetch };
}

const video = async () => ({
  path: await writeTemporaryFile("video.mp4", new Uint8Array(1_200_000)),
  url: "https://videos.example/uploads",
  headers: { videoId: "v1" },
});

it("goes on where a bad line broke off, and sends nothing twice", async () => {
  letTimeFly();
  const { uploads, stored } = hostWith({ 1: "lost", 2: "lost", 4: "answer lost" });
  const progress = vi.fn();
  expect(await uploads.uploadVideo({ ...(await video()), onProgress: progress })).toBe(true);
  expect(stored.map(({ size }) => size)).toEqual([524_288, 524_288, 151_424]);
  expect(progress.mock.calls.map(([percentage]) => percentage)).toEqual([43.69, 100]);
});

it("gives up after three more tries, and at once when the host refuses", async () => {
  letTimeFly();
  const { uploads, fetch } = hostWith({ 1: "lost", 2: "lost", 3: "lost", 4: "lost" });
  await expect(uploads.uploadVideo(await video())).rejects.toThrow("no_network_error");
  expect(fetch.mock.calls.filter(([, { method }]) => method === "PATCH")).toHaveLength(4);
  await expect(hostWith({ 1: 401 }).uploads.uploadVideo(await video())).rejects.toThrow(
    UnauthorizedFailure,
  );
});

it("stops when it is paused, also between two tries", async () => {
  const { uploads, stored, fetch } = hostWith({ 2: "lost" });
  const sending = uploads.uploadVideo(await video());
  await vi.waitFor(() => expect(fetch).toHaveBeenCalledTimes(4)); // The last is the lost piece.
  expect(await uploads.pauseVideo()).toBe(true);
  expect(await sending).toBe(false);
  expect(stored).toHaveLength(1);
});
