/*
 * Gives refusals one shape, from where they are thrown to the answer that is sent. The functions
 * here only build a Refusal with its status, code and texts; the caller has to throw it. The
 * handler that answerRefusals sets then sends the text twice, at the top and within "error", with
 * the details beside it.
 */
import type { FastifyInstance } from "fastify";
import type { Text } from "./language.ts";

/** Thrown by an endpoint that refuses a request; answered in the API's form of an error. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    readonly text: Text | string,
    /** Further members of the answer's "error" object. */
    readonly details: Record<string, unknown> = {},
  ) {
    // Error takes a single string, so the English text serves there; the answer is made from
    // "text".
    super(typeof text === "string" ? text : text.en);
  }
}

/** Refuses a form: a text for each field that is wrong. */
export function invalid(errors: Record<string, Text>) {
  // { file: t } becomes { errors: { file: [t] } }, and the first field's text speaks for the whole
  // form.
  const lists = Object.fromEntries(Object.entries(errors).map(([field, text]) => [field, [text]]));
  return new Refusal(422, "validation.failed", Object.values(errors)[0] ?? "", { errors: lists });
}

export const required: Text = {
  en: "This field is required",
  el: "Το πεδίο είναι υποχρεωτικό",
  bg: "Полето е задължително",
};

export function notFound() {
  return new Refusal(404, "not_found", {
    en: "We couldn't find what you are looking for",
    el: "Δεν βρήκαμε αυτό που ψάχνετε",
    bg: "Не намерихме това, което търсите",
  });
}

export function forbidden() {
  return new Refusal(403, "forbidden", {
    en: "You are not allowed to do this",
    el: "Δεν έχετε δικαίωμα για αυτή την ενέργεια",
    bg: "Нямате право на това действие",
  });
}

export function noTranslation() {
  return new Refusal(422, "no_translation", {
    en: "There is no translation",
    el: "Δεν υπάρχει μετάφραση",
    bg: "Няма превод",
  });
}

export function answerRefusals(server: FastifyInstance) {
  server.setErrorHandler(async (error: Error & { statusCode?: number }, _request, reply) => {
    if (error instanceof Refusal) {
      // The details are spread last, so one named "code" or "message" would replace that member.
      return reply.status(error.status).send({
        message: error.text,
        error: { code: error.code, message: error.text, ...error.details },
      });
    }
    // An error without a status of its own counts as a 500, and only those from 500 up are logged.
    const status = error.statusCode ?? 500;
    if (status >= 500) console.error(error);
    return reply
      .status(status)
      .send({ message: error.message, error: { code: "error", message: error.message } });
  });
}
