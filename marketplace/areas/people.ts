import type { FastifyInstance } from "fastify";
import { found, type WithId } from "../http/input.ts";
import { showTranslations } from "../views/translations.ts";
import { showUserDetails } from "../views/user.ts";

export async function people(server: FastifyInstance) {
  server.get<WithId>("/api/users/:id", async (request) =>
    showUserDetails(request, found(server.world.people, request.params.id)),
  );

  server.get<WithId>("/api/users/:id/translate", async (request) => {
    const person = found(server.world.people, request.params.id);
    return showTranslations(request, { bio: person.bio });
  });
}
