import { randomUUID } from "node:crypto";
import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { fieldsOf, type WithId } from "../http/input.ts";
import { ownConversation } from "../http/own.ts";
import { invalid, required } from "../http/refusal.ts";

const path = "/api/user/conversation/:id/transportation-requests";
const texts = ["first_name", "last_name", "phone", "pickup_postal_code", "delivery_postal_code"];
const sizes = ["length", "width", "height"];

/** Two people in a conversation have the marketplace carry a bulky item. */
export async function transportation(server: FastifyInstance) {
  server.get<WithId>(`${path}/create`, async (request) => {
    const { transportationRequest = null } = ownConversation(request, request.params.id);
    return { transportation_request: transportationRequest };
  });

  server.post<WithId>(path, async (request) => {
    const conversation = ownConversation(request, request.params.id);
    conversation.transportationRequest = readForm(request);
    return { transportation_request: conversation.transportationRequest };
  });

  server.get("/transportation-requests/prices", async (_request, reply) =>
    reply
      .type("application/pdf")
      .send(documentOf(["10 kg: 15 EUR", "50 kg: 40 EUR", "100 kg: 70 EUR"])),
  );
}

/** A page with these lines, in plain letters. */
function documentOf(lines: readonly string[]): string {
  const text = lines.map((line) => `(${line}) Tj T*`).join(" ");
  const content = `BT /F1 24 Tf 40 TL 40 240 Td ${text} ET`;
  const font = "<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>";
  const objects = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 420 300] /Contents 4 0 R /Resources << /Font << /F1 ${font} >> >> >>`,
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
  ];
  const body = objects.map((object, index) => `${index + 1} 0 obj\n${object}\nendobj\n`).join("");
  return `%PDF-1.4\n${body}trailer\n<< /Root 1 0 R >>\n%%EOF`;
}

function readForm(request: FastifyRequest) {
  const form = fieldsOf(request);
  const { confirm_details } = (request.body ?? {}) as Record<string, unknown>;
  const missing = [
    ...texts.filter((name) => !form[name]?.trim()),
    ...sizes.filter((name) => !(Number(form[name]) > 0)),
    ...(confirm_details === true ? [] : ["confirm_details"]),
  ];
  if (missing.length > 0)
    throw invalid(Object.fromEntries(missing.map((name) => [name, required])));

  const { id: submitter_id, email = "" } = signedIn(request);
  return {
    id: randomUUID(),
    ...Object.fromEntries(texts.map((name) => [name, form[name]])),
    ...Object.fromEntries(sizes.map((name) => [name, Number(form[name])])),
    comment: form.comment ?? null,
    email,
    submitter_id,
  };
}
