import { maskUrl } from "@/packages/zarnel_api/mask";

/** Links from e-mails carry their secret as a part of the path. */
const secretPaths = /\b(password\/reset|register\/confirm)\/[^/?#\s]+/g;

/** Some hosts count the clicks on such links, which lie in the query then. */
const wrappedLinks = /(\/\/url\d{3,4}\.[^?#\s]+)(\?[^#\s]*)?/g;

/** A text that may leave the phone: addresses in it keep no token, code or password. */
export function withoutSecrets(text: string): string {
  return maskUrl(text)
    .replace(secretPaths, "$1/***")
    .replace(wrappedLinks, (link, address, query) => (query ? `${address}?***` : link));
}
