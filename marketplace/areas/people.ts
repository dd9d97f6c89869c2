import type { FastifyInstance } from "fastify";
import { found } from "../http/input.ts";
import { Refusal } from "../http/refusal.ts";
import { showUserDetails, translationsOf } from "../views/user.ts";

/** Other people's public profiles. */
export async function people(server: FastifyInstance) {
  server.get<{ Params: { id: string } }>("/api/users/:id", async (request) =>
    showUserDetails(request, found(request.site.people, request.params.id)),
  );

  server.get<{ Params: { id: string } }>("/api/users/:id/translate", async (request) => {
    const person = found(request.site.people, request.params.id);
    const texts = translationsOf(person.bio);
    if (!texts) {
      throw new Refusal(422, "no_translation", {
        en: "There is no translation",
        el: "Δεν υπάρχει μετάφραση",
        bg: "Няма превод",
      });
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
