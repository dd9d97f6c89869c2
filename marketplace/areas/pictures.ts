import type { FastifyInstance, FastifyReply } from "fastify";
import { notFound } from "../http/refusal.ts";
import { drawFace, drawPhoto, hasObject } from "../outside/drawing.ts";

const widths: Record<string, number> = { xs: 96, s: 160, m: 400, l: 800, xl: 1200 };

export async function pictures(server: FastifyInstance) {
  const drawn = new Map<string, Promise<Buffer>>();

  async function send(reply: FastifyReply, key: string, draw: () => Promise<Buffer>) {
    const picture = drawn.get(key) ?? draw();
    drawn.set(key, picture);
    return reply.type("image/png").header("cache-control", "public, max-age=86400").send(await picture);
  }

  server.get<{ Params: { token: string; size: string } }>("/pictures/:token/:size.png", async (request, reply) => {
    const { token, size } = request.params;
    const width = widths[size];
    const [object = "", scene = ""] = token.split(".");
    if (!width || !hasObject(object)) throw notFound();
    return send(reply, `${token} ${size}`, () => drawPhoto(object, Number(scene), width));
  });

  server.get<{ Params: { face: string } }>("/pictures/faces/:face.png", async ({ params: { face } }, reply) => {
    if (!hasObject(face)) throw notFound();
    return send(reply, face, () => drawFace(face, 240));
  });

  server.get("/images/default_avatar.png", async (_, reply) =>
    send(reply, "default avatar", () => drawFace("bust-in-silhouette", 240)),
  );
}
