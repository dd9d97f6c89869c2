import type { FastifyRequest } from "fastify";
import { typed, type Writing } from "../world/writing.ts";
import { fieldsOf } from "./input.ts";
import { invalid, required } from "./refusal.ts";

const longest = 2000;

/** Reads the reason that somebody gives under "message" of the form. */
export function reasonOf(request: FastifyRequest): Writing {
  const message = fieldsOf(request).message?.trim();
  if (!message) throw invalid({ message: required });
  if (message.length <= longest) return typed(message);
  throw invalid({
    message: {
      en: `Please say it in ${longest} characters or fewer`,
      el: `Γράψτε το σε ${longest} χαρακτήρες το πολύ`,
      bg: `Напишете го с най-много ${longest} знака`,
    },
  });
}
