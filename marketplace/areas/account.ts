import type { FastifyInstance } from "fastify";
import { requireNothingOpen } from "../http/account_deletion.ts";
import { signedIn } from "../http/caller.ts";
import { checkNewPassword, wrongPassword } from "../http/credentials.ts";
import { fieldsOf, found, queryOf, type WithId } from "../http/input.ts";
import { pageOf } from "../http/paging.ts";
import { forbidden, invalid, required } from "../http/refusal.ts";
import { storeUpload } from "../http/uploads.ts";
import { photo } from "../views/photo.ts";
import { showAccount, showFollowers, showIndicators, showPlace, showUser } from "../views/user.ts";
import { placeWithId } from "../world/places.ts";
import { typed } from "../world/writing.ts";

export async function account(server: FastifyInstance) {
  server.get("/api/me", async (request) => ({ user: showAccount(request, signedIn(request)) }));

  server.put("/api/me", async (request) => {
    const person = signedIn(request);
    const { name, place_id: placeId } = fieldsOf(request);
    if (!name?.trim()) throw invalid({ name: required });
    const place = placeId ? placeWithId(placeId) : person.place;
    if (placeId && !place) {
      throw invalid({
        place_id: {
          en: "We don't know this place",
          el: "Δεν γνωρίζουμε αυτή την περιοχή",
          bg: "Не познаваме това място",
        },
      });
    }
    person.name = name.trim();
    person.place = place;
    return { place: place ? showPlace(place) : null };
  });

  server.get("/api/me/indicators", async (request) => ({
    indicators: showIndicators(request, signedIn(request)),
  }));

  server.put("/api/me/password", async (request) => {
    const person = signedIn(request);
    const {
      current_password: current,
      new_password: next,
      password_confirmation: again,
    } = fieldsOf(request);
    if (person.password !== current) throw invalid({ current_password: wrongPassword });
    const password = checkNewPassword("new_password", next);
    if (password !== again) {
      throw invalid({
        confirm_password: {
          en: "The two passwords differ",
          el: "Οι δύο κωδικοί πρόσβασης διαφέρουν",
          bg: "Двете пароли се различават",
        },
      });
    }
    person.password = password;
    return { success: true };
  });

  server.post("/api/me/bio", async (request) => {
    const person = signedIn(request);
    const bio = fieldsOf(request).bio?.trim();
    person.bio = bio ? typed(bio) : undefined;
    return { bio: bio || null };
  });

  server.post("/api/me/avatar", async (request) => {
    const person = signedIn(request);
    const token = await storeUpload(request);
    person.avatar = `/pictures/${token}/s`;
    return { file: photo(request, token) };
  });

  server.post("/api/me/vacation-mode", async (request) => {
    const person = signedIn(request);
    const end = new Date(fieldsOf(request).expires_at ?? "");
    if (!(end > server.world.clock.now())) {
      throw invalid({
        expires_at: {
          en: "Choose a later day",
          el: "Διαλέξτε μεταγενέστερη μέρα",
          bg: "Изберете по-късен ден",
        },
      });
    }
    person.vacationUntil = end;
    return { success: true };
  });

  server.delete("/api/me/vacation-mode", async (request) => {
    signedIn(request).vacationUntil = undefined;
    return { success: true };
  });

  server.post("/api/me/toggle-good-cause", async (request) => {
    signedIn(request).supportsGoodCause = queryOf(request).is_good_cause_supporter === "true";
    return { success: true };
  });

  server.post("/api/me/fcm", async (request) => {
    const person = signedIn(request);
    const { fcm_token: token } = fieldsOf(request);
    if (!token) throw invalid({ fcm_token: required });
    person.pushTokens.add(token);
    return { success: true };
  });

  server.delete("/api/me/terminate", async (request) => {
    const person = signedIn(request);
    if (person.password && person.password !== fieldsOf(request).password_confirmation) {
      throw invalid({ password_confirmation: wrongPassword });
    }
    requireNothingOpen(request);
    server.world.removePerson(person);
    return { success: true };
  });

  server.get("/api/me/follows", async (request) => {
    const followed = [...signedIn(request).follows].flatMap(
      (id) => server.world.people.get(id) ?? [],
    );
    const { items, paginator } = pageOf(request, followed);
    return {
      users: items.map((person) => showUser(request, person)),
      doc_count: followed.length,
      paginator,
    };
  });

  server.get("/api/me/blocked_users", async (request) => {
    const blocked = [...signedIn(request).blocks].flatMap(
      (id) => server.world.people.get(id) ?? [],
    );
    return { users: blocked.map((person) => showUser(request, person)) };
  });

  for (const method of ["POST", "DELETE"] as const) {
    server.route<WithId>({
      method,
      url: "/api/me/follows/:id",
      handler: async (request) => {
        const caller = signedIn(request);
        const person = found(server.world.people, request.params.id);
        if (person === caller) throw forbidden();
        if (method === "POST") caller.follows.add(person.id);
        else caller.follows.delete(person.id);
        return { followers: showFollowers(request, person) };
      },
    });

    server.route<WithId>({
      method,
      url: "/api/me/blocked_users/:id",
      handler: async (request) => {
        const caller = signedIn(request);
        const person = found(server.world.people, request.params.id);
        if (person === caller) throw forbidden();
        if (method === "POST") {
          caller.blocks.add(person.id);
          caller.follows.delete(person.id);
        } else {
          caller.blocks.delete(person.id);
        }
        return { success: true };
      },
    });
  }
}
