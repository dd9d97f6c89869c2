import type { FastifyInstance, FastifyReply } from "fastify";
import { signedIn } from "../http/caller.ts";
import { notFound } from "../http/refusal.ts";
import { storeUpload } from "../http/uploads.ts";
import {
  drawFace,
  drawNoPhoto,
  drawObject,
  drawPhoto,
  drawSilhouette,
} from "../outside/drawing.ts";
import { hasObject } from "../outside/objects.ts";
import { photo } from "../views/photo.ts";

const widths: Record<string, number> = { xs: 96, s: 160, m: 400, l: 800, xl: 1200 };

export async function pictures(server: FastifyInstance) {
  const drawn = new Map<string, Promise<Buffer>>();

  async function send(reply: FastifyReply, key: string, draw: () => Promise<Buffer>) {
    const picture = drawn.get(key) ?? draw();
    drawn.set(key, picture);
    return reply
      .type("image/png")
      .header("cache-control", "public, max-age=86400")
      .send(await picture);
  }

  server.get<{ Params: { token: string; size: string } }>(
    "/pictures/:token/:size",
    async (request, reply) => {
      const { token, size } = request.params;
      const upload = server.world.uploads.get(token);
      if (upload) return reply.type(upload.type).send(upload.bytes);
      const width = widths[size];
      const [object = "", scene = ""] = token.split(".");
      if (!width || !hasObject(object)) throw notFound();
      return send(reply, `${token} ${size}`, () => drawPhoto(object, Number(scene) || 0, width));
    },
  );

  server.get<{ Params: { face: string } }>(
    "/pictures/faces/:face",
    async ({ params: { face } }, reply) => {
      if (!hasObject(face)) throw notFound();
      return send(reply, face, () => drawFace(face, 240));
    },
  );

  server.get<{ Params: { object: string } }>(
    "/pictures/slides/:object.svg",
    async ({ params }, reply) => {
      if (!hasObject(params.object)) throw notFound();
      return reply.type("image/svg+xml").send(drawObject(params.object));
    },
  );

  server.get("/images/default_avatar.png", async (_, reply) =>
    send(reply, "avatar", () => drawSilhouette(240)),
  );

  server.get("/public/images/no-image.png", async (_, reply) =>
    send(reply, "photo", () => drawNoPhoto(400)),
  );

  server.get("/images/user/super-seller/badge-basic.svg", async (_, reply) =>
    reply
      .type("image/svg+xml")
      .header("cache-control", "public, max-age=86400")
      .send(superSellerBadge),
  );

  server.post("/api/media", async (request) => {
    signedIn(request);
    const token = await storeUpload(request);
    return { success: true, warn_stock_image: false, file: { token, ...photo(request, token) } };
  });
}

const superSellerBadge = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><circle cx="12" cy="12" r="11" fill="#ffa319" stroke="#fff" stroke-width="2"/><path fill="#fff" d="m12 5.6 1.9 4 4.4.6-3.2 3 .8 4.4-3.9-2.1-3.9 2.1.8-4.4-3.2-3 4.4-.6z"/></svg>`;
