/*
 * Takes a picture from a form, tells its type by its bytes and keeps both under a random token.
 */
import { randomUUID } from "node:crypto";
import type { FastifyRequest } from "fastify";
import type { Text } from "./language.ts";
import { invalid } from "./refusal.ts";

export const notAPicture: Text = {
  en: "Choose a JPEG or PNG picture",
  el: "Διαλέξτε εικόνα JPEG ή PNG",
  bg: "Изберете снимка във формат JPEG или PNG",
};

/** Keeps the picture that a form carries under "file" and gives its token. */
export async function storeUpload(request: FastifyRequest): Promise<string> {
  const file = await request.file();
  const bytes = await file?.toBuffer();
  const type = bytes && pictureType(bytes);
  // A missing file, an empty one and an unknown type all end here.
  if (!type) throw invalid({ file: notAPicture });
  const token = randomUUID();
  request.server.world.uploads.set(token, { type, bytes });
  return token;
}

export function pictureType(bytes: Buffer) {
  // PNG's signature has its name from the second byte on; WebP's follows four bytes of "RIFF" and
  // four of length.
  if (bytes.subarray(0, 3).toString("hex") === "ffd8ff") return "image/jpeg";
  if (bytes.subarray(1, 4).toString("latin1") === "PNG") return "image/png";
  if (bytes.subarray(8, 12).toString("latin1") === "WEBP") return "image/webp";
  return undefined;
}
