/*
 * Signs the path of a private address and checks the signature when it is opened.
 */
import { createHmac, randomUUID, timingSafeEqual } from "node:crypto";
import type { FastifyRequest } from "fastify";
import { queryOf } from "./input.ts";
import { notFound } from "./refusal.ts";

/**
 * Made anew with each start, so earlier links stop working.
 */
const secret = randomUUID();

const sign = (path: string) => createHmac("sha256", secret).update(path).digest("hex");

/** The address of something private that opens in a browser, where nobody is signed in. */
export const signedLink = ({ base }: FastifyRequest, path: string) =>
  `${base}${path}?signature=${sign(path)}`;

export function checkSignature(request: FastifyRequest) {
  // Only the path is signed, not the query.
  const [path = ""] = request.url.split("?");
  const [given, right] = [queryOf(request).signature ?? "", sign(path)].map(Buffer.from);
  // timingSafeEqual throws on unequal lengths, so they are compared first.
  if (given?.length !== right?.length || !timingSafeEqual(given as Buffer, right as Buffer))
    throw notFound();
}
