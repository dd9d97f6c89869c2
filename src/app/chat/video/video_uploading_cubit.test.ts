import { afterEach, beforeAll, beforeEach, expect, it, vi } from "vitest";
import { eventually } from "@/core/testing/eventually";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { fileSize, writeTemporaryFile } from "@/platform/files";
import { VideoUploadingCubit } from "./video_uploading_cubit";

const marketplace = await startTestMarketplace();
const { repository } = startTestServices();
let conversationId: string;
let film: string;
let sending: VideoUploadingCubit;

beforeAll(async () => {
  await signInAs("maria");
  conversationId = (await repository.getConversations()).conversations[0]?.id ?? "";
});
beforeEach(async () => {
  film = await writeTemporaryFile("film.mp4", new Uint8Array(600_000));
});
afterEach(() => sending.close());

const send = (server = repository) => {
  sending = new VideoUploadingCubit(conversationId, film, server);
};
const reaches = (state: object) => eventually(() => expect(sending.state).toMatchObject(state));
const videos = () =>
  marketplace.world.conversations
    .get(conversationId)
    ?.messages.filter(({ kind }) => kind === "video").length ?? 0;

const messages = () => `/chat/${conversationId}/messages/video`;

it.each([
  ["no place for it", () => `${messages()}/create`, "initiating", 422],
  ["a host that refuses the place", () => "/outside/videos", "uploading", 401],
  ["a message that isn't taken", () => `${messages()}/store`, "submitting", 422],
])("sends a film once, after %s", async (_, path, stage, status) => {
  const { videos: uploads } = marketplace.world;
  const before = [videos(), uploads.size] as const;
  marketplace.world.fail({ path: path(), status });
  send();
  await reaches({ stage, error: { failure: { statusCode: status } } });
  expect(sending.state.hasSpamExceptionError).toBe(false);
  expect(await fileSize(film)).toBeGreaterThan(0);
  void sending.send();
  void sending.send();
  await reaches({ stage: "submitted", error: undefined, progress: 100 });
  expect([videos(), uploads.size]).toEqual(before.map((count) => count + 1));
});

it.each(["create", "store"])("gives up where videos aren't taken: %s", async (step) => {
  marketplace.world.fail({ path: `${messages()}/${step}`, status: 403, message: "No videos" });
  send();
  await reaches({ hasSpamExceptionError: true, error: { message: "No videos" } });
});

it("sends nothing that was given up, and leaves nothing on the phone", async () => {
  const [uploadVideo, submitVideo] = [vi.fn(repository.uploadVideo), vi.fn(repository.submitVideo)];
  marketplace.world.fail({ path: "/outside/videos", method: "POST", delay: 300 });
  send(Object.assign(Object.create(repository), { uploadVideo, submitVideo }));
  await eventually(() => expect(uploadVideo).toHaveBeenCalled());
  sending.close();
  await eventually(() => expect(fileSize(film)).rejects.toThrow());
  await uploadVideo.mock.results[0]?.value;
  await new Promise((resolve) => setTimeout(resolve)); // it would be submitted at once
  expect(submitVideo).not.toHaveBeenCalled();
});
