/*
 * Collects the translations that exist for the given writings; a missing writing or one without a
 * translation is dropped.
 */
import type { FastifyRequest } from "fastify";
import { noTranslation } from "../http/refusal.ts";
import { translationFor, type Writing } from "../world/writing.ts";

/** What writings mean in the reader's language, by the property that holds them. */
export function showTranslations(
  request: FastifyRequest,
  writings: Record<string, Writing | undefined>,
) {
  const translations = Object.entries(writings).flatMap(([property, writing]) => {
    const text = writing && translationFor(request.lang, writing);
    if (!text) return [];
    const translation = { text, lang: request.lang };
    return [{ property, original_language: writing.language, translation }];
  });
  // An empty list is refused instead of sent, so callers get at least one translation or an
  // exception.
  if (translations.length === 0) throw noTranslation();
  return { translations };
}
