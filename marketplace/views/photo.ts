/*
 * Turns a photo's token into one address per size under the request's base, or repeats one
 * placeholder image for all sizes when the token is missing.
 */
import type { FastifyRequest } from "fastify";

/** The addresses of a photo's sizes, from its token. */
export function photo(request: FastifyRequest, token: string | undefined) {
  if (!token) {
    const none = `${request.base}/public/images/no-image.png`;
    return { xs: none, s: none, m: none, l: none, xl: none };
  }
  const address = (size: string) => `${request.base}/pictures/${token}/${size}`;
  return {
    xs: address("xs"),
    s: address("s"),
    m: address("m"),
    l: address("l"),
    xl: address("xl"),
  };
}
