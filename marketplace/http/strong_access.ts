import { createHash, randomUUID } from "node:crypto";
import type { FastifyRequest } from "fastify";
import { signedIn } from "./caller.ts";
import { fieldsOf } from "./input.ts";
import { Refusal } from "./refusal.ts";

/**
 * Guards an action that moves money: it needs a one-time token ("saa" in the body), which the
 * person gets for a code from his phone. The token is good for this one action alone.
 */
export function requireStrongAccess(request: FastifyRequest) {
  const person = signedIn(request);
  const checksum = createHash("sha256")
    .update(`${person.id} ${request.method} ${request.url}`)
    .digest("hex");
  const { saa } = fieldsOf(request);
  const permits = request.server.world.strongAccess;
  if (saa && permits.get(saa) === checksum) {
    permits.delete(saa);
    return;
  }
  const code = person.hasTwoFactor ? "saa_required" : "setup_2fa_and_saa_required";
  throw new Refusal(
    403,
    code,
    {
      en: "Confirm this action with the code we send you",
      el: "Επιβεβαιώστε την ενέργεια με τον κωδικό που θα σας στείλουμε",
      bg: "Потвърдете действието с кода, който ще ви изпратим",
    },
    { action_checksum: checksum },
  );
}

export function permitAction(request: FastifyRequest, checksum: string) {
  const saa = randomUUID();
  request.server.world.strongAccess.set(saa, checksum);
  return saa;
}
