import { createHmac, randomUUID } from "node:crypto";
import { createReadStream, mkdtempSync } from "node:fs";
import { rm, stat } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { FastifyInstance, FastifyReply, FastifyRequest } from "fastify";
import { found } from "../http/input.ts";
import type { World } from "../world/world.ts";

const path = "/outside/videos";
const secret = randomUUID();
const library = 4711;

const sign = (videoId: string, expiry: string) =>
  createHmac("sha256", secret).update(`${library}${videoId}${expiry}`).digest("hex");

/** The right to upload one video, as the API hands it to the client. */
export function createVideoSlot({ clock }: World, origin: string) {
  const videoId = randomUUID();
  const expiry = Math.floor(clock.in({ hours: 1 }).getTime() / 1000);
  return {
    authorization_signature: sign(videoId, String(expiry)),
    authorization_expire: expiry,
    video_id: videoId,
    library_id: library,
    upload_url: `${origin}${path}`,
  };
}

/** Stands in for the video host: resumable uploads, and the finished videos. */
export async function videos(server: FastifyInstance) {
  const directory = mkdtempSync(join(tmpdir(), "zarnel-videos-"));
  server.addHook("onClose", () => rm(directory, { recursive: true, force: true, maxRetries: 5 }));

  let uploads: ReturnType<typeof acceptUploads> | undefined;

  server.addContentTypeParser("application/offset+octet-stream", (_request, _body, done) =>
    done(null),
  );
  const handle = async (request: FastifyRequest, reply: FastifyReply) => {
    reply.hijack();
    uploads ??= acceptUploads(server.world, directory);
    await (await uploads).handle(request.raw, reply.raw);
  };
  server.route({ method: ["POST", "HEAD", "PATCH", "DELETE"], url: path, handler: handle });
  server.route({
    method: ["POST", "HEAD", "PATCH", "DELETE"],
    url: `${path}/:upload`,
    handler: handle,
  });

  server.get<{ Params: { videoId: string } }>(`${path}/:videoId/play`, async (request, reply) => {
    const file = found(server.world.videos, request.params.videoId);
    const { size } = await stat(file);
    reply.type("video/mp4").header("accept-ranges", "bytes");
    // Players ask for the part that they are about to show.
    const range = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? "");
    if (!range) return reply.header("content-length", size).send(createReadStream(file));
    const start = Number(range[1]);
    const end = Math.min(range[2] ? Number(range[2]) : size, size - 1);
    if (start > end) return reply.code(416).header("content-range", `bytes */${size}`).send();
    return reply
      .code(206)
      .headers({
        "content-range": `bytes ${start}-${end}/${size}`,
        "content-length": end - start + 1,
      })
      .send(createReadStream(file, { start, end }));
  });
}

/** What speaks the protocol of uploads takes long to load, and few need it. */
async function acceptUploads(world: World, directory: string) {
  const [{ Server }, { FileStore }] = await Promise.all([
    import("@tus/server"),
    import("@tus/file-store"),
  ]);
  return new Server({
    path,
    datastore: new FileStore({ directory }),
    maxSize: 200 * 1024 * 1024,
    respectForwardedHeaders: false,
    onIncomingRequest: async (request) => {
      const { headers, method } = request;
      if (method === "OPTIONS") return;
      const expiry = headers.get("authorizationexpire") ?? "";
      const isRight =
        headers.get("authorizationsignature") === sign(headers.get("videoid") ?? "", expiry);
      if (!isRight || Number(expiry) * 1000 < world.clock.now().getTime())
        throw { status_code: 401, body: "Not authorised" };
    },
    onUploadFinish: async (request, upload) => {
      world.videos.set(request.headers.get("videoid") ?? "", join(directory, upload.id));
      return {};
    },
  });
}
