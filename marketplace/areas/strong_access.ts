import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { checkCode, faultOfCode, sendCode } from "../http/codes.ts";
import { fieldsOf, queryOf } from "../http/input.ts";
import type { Text } from "../http/language.ts";
import { invalid, Refusal } from "../http/refusal.ts";
import { permitAction } from "../http/strong_access.ts";
import type { Person } from "../world/people.ts";

const invalidPhone: Text = {
  en: "This is not a phone number",
  el: "Αυτός δεν είναι αριθμός τηλεφώνου",
  bg: "Това не е телефонен номер",
};

/** Two-factor set-up, strong access to single actions, and the phone check of new sellers. */
export async function strongAccess(server: FastifyInstance) {
  server.post("/api/me/saa/start", async (request) => {
    sendCode(request, signedIn(request).phone ?? "");
    return { success: true };
  });

  server.post("/api/me/saa/authorize", async (request) => {
    signedIn(request);
    const { sms_code: code, action_checksum: checksum = "" } = queryOf(request);
    checkSmsCode(code);
    return { saa: permitAction(request, checksum) };
  });

  server.post("/api/me/2fa/setup/send-email-code", async (request) => {
    const person = signedIn(request);
    if (person.hasTwoFactor) {
      throw new Refusal(409, "409", {
        en: "Two-step verification is already on",
        el: "Η επαλήθευση σε δύο βήματα είναι ήδη ενεργή",
        bg: "Потвърждаването в две стъпки вече е включено",
      });
    }
    sendCode(request, person.email ?? "");
    return { success: true };
  });

  server.post("/api/me/2fa/setup/verify-email", async (request) => {
    signedIn(request);
    checkCode(request, "email_confirmation_code");
    return { success: true };
  });

  server.post("/api/me/2fa/setup/send-sms-code", async (request) => {
    signedIn(request);
    sendCode(request, phoneOf(request));
    return { success: true };
  });

  server.post("/api/me/2fa/setup/verify-phone", async (request) => {
    const person = signedIn(request);
    const { sms_code: code, action_checksum: checksum } = fieldsOf(request);
    checkCode(request, "email_confirmation_code");
    const phone = phoneOf(request);
    checkSmsCode(code);
    person.hasTwoFactor = true;
    person.phone = phone;
    return { success: true, saa: checksum ? permitAction(request, checksum) : null };
  });

  server.post("/api/me/verification/send-sms", async (request) => {
    refuseSecondCheck(signedIn(request));
    sendCode(request, phoneOf(request));
    return { success: true };
  });

  server.post("/api/me/verification/check-sms-code", async (request) => {
    const person = signedIn(request);
    refuseSecondCheck(person);
    const phone = phoneOf(request);
    checkSmsCode(fieldsOf(request).sms_code);
    person.phone = phone;
    return { success: true };
  });

  server.post("/api/me/activate-seller", async (request) => {
    const person = signedIn(request);
    if (!person.phone) throw new Refusal(422, "phone_not_verified", invalidPhone);
    person.isSeller = true;
    return { success: true };
  });
}

function refuseSecondCheck(person: Person) {
  if (!person.phone) return;
  throw new Refusal(422, "phone_is_verified", {
    en: "Your phone number is already verified",
    el: "Ο αριθμός σας είναι ήδη επιβεβαιωμένος",
    bg: "Номерът ви вече е потвърден",
  });
}

const callingCodes: Record<string, string> = { GR: "30", CY: "357", BG: "359" };

function phoneOf(request: FastifyRequest) {
  const { phone = "", phone_country: country = "" } = fieldsOf(request);
  const digits = phone.replace(/[\s-]/g, "");
  if (!/^\d{7,12}$/.test(digits)) throw invalid({ phone: invalidPhone });
  return `+${callingCodes[country.toUpperCase()] ?? ""}${digits}`;
}

function checkSmsCode(code: string | undefined) {
  const fault = faultOfCode(code);
  if (!fault) return;
  const isExpired = fault.reason === "expired";
  throw new Refusal(422, isExpired ? "sms_code_expired" : "wrong_sms_code", fault.text);
}
