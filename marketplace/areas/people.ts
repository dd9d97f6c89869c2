import type { FastifyInstance } from "fastify";
import { found, type WithId } from "../http/input.ts";
import { noTranslation } from "../http/refusal.ts";
import { showUserDetails, translationsOf } from "../views/user.ts";

/** Other people's public profiles. */
export async function people(server: FastifyInstance) {
  server.get<WithId>("/api/users/:id", async (request) =>
    showUserDetails(request, found(server.world.people, request.params.id)),
  );

  server.get<WithId>("/api/users/:id/translate", async (request) => {
    const person = found(server.world.people, request.params.id);
    const texts = translationsOf(person.bio);
    if (!texts) {
      throw noTranslation();
    }
    return {
      translations: [
        {
          property: "bio",
          original_language: request.site.language,
          translation: { text: texts, lang: request.lang },
        },
      ],
    };
  });
}
