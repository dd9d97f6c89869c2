import type { FastifyReply } from "fastify";

/** Names an event that the client shall pass on to analytics. A header takes plain characters only. */
export function measure(reply: FastifyReply, name: string, properties: Record<string, unknown>) {
  const events = JSON.stringify([{ name, properties }]);
  const plain = events.replace(
    /[^ -~]/g,
    (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, "0")}`,
  );
  reply.header("x-firebase-events", plain);
}
