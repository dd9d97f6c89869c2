import type { FastifyRequest } from "fastify";
import { fieldsOf } from "./input.ts";
import type { Text } from "./language.ts";
import { invalid } from "./refusal.ts";

/** Codes sent by e-mail and SMS: 123456 is right, 111111 came too late, all others are wrong. */
const rightCode = "123456";
const expiredCode = "111111";

export function sendCode(request: FastifyRequest, to: string) {
  request.server.world.mail(to, {
    en: `Your code: ${rightCode}`,
    el: `Ο κωδικός σας: ${rightCode}`,
    bg: `Вашият код: ${rightCode}`,
  });
}

interface CodeFault {
  reason: "wrong" | "expired";
  text: Text;
}

/** Tells what is wrong with a code, if anything. */
export function faultOfCode(code: string | undefined): CodeFault | undefined {
  if (code === rightCode) return undefined;
  if (code === expiredCode) {
    return {
      reason: "expired",
      text: {
        en: "The code has expired, ask for a new one",
        el: "Ο κωδικός έληξε, ζητήστε καινούριο",
        bg: "Кодът е изтекъл, поискайте нов",
      },
    };
  }
  return {
    reason: "wrong",
    text: {
      en: "The code is not correct",
      el: "Ο κωδικός δεν είναι σωστός",
      bg: "Кодът не е верен",
    },
  };
}

/** Refuses a form whose field of this name doesn't hold the right code. */
export function checkCode(request: FastifyRequest, field: string) {
  const fault = faultOfCode(fieldsOf(request)[field]);
  if (fault) throw invalid({ [field]: fault.text });
}
