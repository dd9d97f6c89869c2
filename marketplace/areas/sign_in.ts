import { randomUUID } from "node:crypto";
import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { requireCaptcha } from "../http/captcha.ts";
import { checkCode, sendCode } from "../http/codes.ts";
import { checkEmail, checkNewPassword, isEmail, wrongPassword } from "../http/credentials.ts";
import { fieldsOf } from "../http/input.ts";
import type { Text } from "../http/language.ts";
import { measure } from "../http/measured.ts";
import { invalid, Refusal, required } from "../http/refusal.ts";
import { showUser } from "../views/user.ts";
import { newPerson, type Person } from "../world/people.ts";

const unusableLink: Text = {
  en: "This link is no longer valid, ask for a new one",
  el: "Αυτός ο σύνδεσμος δεν ισχύει πια, ζητήστε καινούριο",
  bg: "Тази връзка вече не е валидна, поискайте нова",
};

export async function signIn(server: FastifyInstance) {
  server.post("/api/auth/gateway", async (request) => {
    const { email: given, "g-recaptcha-response": captcha } = fieldsOf(request);
    const email = checkEmail(given);
    if (email.startsWith("captcha")) requireCaptcha(captcha);
    const person = server.world.people.withEmail(email);
    if (person) return { user_exists: true, user: showUser(request, person) };
    return { user_exists: false, token: startRegistration(request, email) };
  });

  server.post("/api/auth/login", async (request, reply) => {
    const fields = fieldsOf(request);
    if (!fields.client_id || !fields.client_secret) {
      throw new Refusal(401, "invalid_client", "The client is not known");
    }
    const isSocial = fields.grant_type === "social";
    const person = isSocial ? personOfProvider(request) : personWithPassword(request);
    measure(reply, "login", { method: isSocial ? fields.provider : "email" });
    return {
      access_token: server.world.accessTokens.issue(person.id),
      token_type: "Bearer",
      refresh_token: randomUUID(),
      expires_in: 31_536_000,
    };
  });

  server.post("/api/auth/logout", async (request) => {
    const { fcm_token: pushToken } = fieldsOf(request);
    if (pushToken) request.person?.pushTokens.delete(pushToken);
    const token = request.headers.authorization?.replace("Bearer ", "");
    if (token) server.world.accessTokens.withdraw(token);
    return { success: true };
  });

  server.post("/api/auth/register/confirm", async (request) => {
    registeredEmail(request);
    checkCode(request, "confirmation_code");
    return { success: true };
  });

  server.post("/api/auth/register/confirm/resend", async (request) => {
    const { token } = fieldsOf(request);
    sendCode(request, registeredEmail(request));
    return { user_exists: false, token };
  });

  server.post("/api/auth/register/complete", async (request, reply) => {
    const { name, token = "" } = fieldsOf(request);
    const email = registeredEmail(request);
    if (!name?.trim()) throw invalid({ name: required });
    const password = checkNewPassword("password", fieldsOf(request).password);
    checkCode(request, "confirmation_code");
    addPerson(request, { name: name.trim(), email, password });
    server.world.registrations.delete(token);
    measure(reply, "sign_up", { method: "email" });
    return { success: true };
  });

  server.post("/api/auth/password/email", async (request) => {
    const person = server.world.people.withEmail(checkEmail(fieldsOf(request).email));
    if (person) {
      mailLink(request, person, "/password/reset/", {
        en: "Choose a new password",
        el: "Διαλέξτε νέο κωδικό πρόσβασης",
        bg: "Изберете нова парола",
      });
    }
    // Unknown addresses get the same answer, so that nobody can find out who has an account.
    return { success: true };
  });

  server.post("/api/auth/password/reset", async (request) => {
    const { email, token = "" } = fieldsOf(request);
    const person = server.world.links.get(token);
    if (!person || person.email !== email?.trim().toLowerCase())
      throw invalid({ email: unusableLink });
    person.password = checkNewPassword("password", fieldsOf(request).password);
    server.world.links.delete(token);
    return { success: true };
  });

  server.post("/api/register/confirm", async (request) => {
    const { auth_token: token = "", password } = fieldsOf(request);
    const person = server.world.links.get(token);
    if (!person) throw new Refusal(422, "invalid_token", unusableLink);
    if (person.password && person.password !== password) throw invalid({ password: wrongPassword });
    person.confirmed = true;
    server.world.links.delete(token);
    return { ad_id: null };
  });

  server.post("/api/register/resend", async (request) => {
    const person = signedIn(request);
    const { email: given } = fieldsOf(request);
    if (given !== undefined) {
      const email = checkEmail(given);
      const holder = server.world.people.withEmail(email);
      if (holder && holder !== person) {
        throw invalid({
          email: {
            en: "Another account uses this address",
            el: "Αυτή η διεύθυνση χρησιμοποιείται από άλλον λογαριασμό",
            bg: "Този адрес се използва от друг профил",
          },
        });
      }
      person.email = email;
      person.confirmed = false;
    }
    mailLink(request, person, "/register/confirm/", {
      en: "Confirm your account",
      el: "Επιβεβαιώστε τον λογαριασμό σας",
      bg: "Потвърдете профила си",
    });
    return { success: true };
  });
}

function personWithPassword(request: FastifyRequest): Person {
  const { username, password } = fieldsOf(request);
  const person = request.server.world.people.withEmail(username);
  if (!person) {
    throw new Refusal(422, "user.authentication_failed_email_does_not_exist", {
      en: "There is no account with this email",
      el: "Δεν υπάρχει λογαριασμός με αυτό το email",
      bg: "Няма профил с този имейл",
    });
  }
  if (!person.password || person.password !== password) {
    throw new Refusal(422, "user.authentication_failed", wrongPassword);
  }
  return person;
}

/**
 * The stand-ins of the identity providers hand out the person's e-mail address as access token,
 * or any other text for someone who keeps the address to himself.
 */
function personOfProvider(request: FastifyRequest): Person {
  const { access_token: token } = fieldsOf(request);
  if (!token) {
    throw new Refusal(422, "social_login_failed", {
      en: "The login was refused",
      el: "Η σύνδεση απορρίφθηκε",
      bg: "Влизането беше отказано",
    });
  }
  const { people } = request.server.world;
  const email = isEmail(token) ? token.toLowerCase() : undefined;
  const known = email ? people.withEmail(email) : people.withoutEmail();
  const name = token.split("@")[0] ?? token;
  return known ?? addPerson(request, { name, email, password: undefined });
}

function addPerson(
  { server, lang }: FastifyRequest,
  given: Pick<Person, "name" | "email" | "password">,
): Person {
  const { people, clock } = server.world;
  return people.add(newPerson({ ...given, language: lang }, clock.now()));
}

function startRegistration(request: FastifyRequest, email: string) {
  const token = randomUUID();
  request.server.world.registrations.set(token, email);
  sendCode(request, email);
  return token;
}

/** Somebody began to register under this address, and nobody else did meanwhile. */
function registeredEmail(request: FastifyRequest): string {
  const email = request.server.world.registrations.get(fieldsOf(request).token ?? "");
  if (!email || request.server.world.people.withEmail(email)) {
    throw new Refusal(422, "go_back_to_gateway", {
      en: "Please start again with your email",
      el: "Ξεκινήστε ξανά με το email σας",
      bg: "Започнете отново с имейла си",
    });
  }
  return email;
}

function mailLink(request: FastifyRequest, person: Person, path: string, subject: Text) {
  const token = randomUUID();
  request.server.world.links.set(token, person);
  request.server.world.mail(person.email ?? "", subject, request.base + path + token);
}
