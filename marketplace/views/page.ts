import type { FastifyReply } from "fastify";

const entities: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;" };

export const escaped = (text: string) =>
  text.replace(/[&<>"]/g, (character) => entities[character] ?? character);

/** A plain page of the web site; "content" is HTML. */
export function sendPage(reply: FastifyReply, title: string, content: string) {
  return reply.type("text/html; charset=utf-8").send(`<!doctype html>
<meta name="viewport" content="width=device-width">
<title>${escaped(title)}</title>
<style>
  body { font: 16px/1.5 Roboto, system-ui, sans-serif; color: #234252; max-width: 40rem; margin: 2rem auto; padding: 0 1rem }
  h1::first-letter { text-transform: uppercase }
  a { color: #1362b2 }
  button { font: inherit; color: #fff; background: #1fb4da; border: 0; border-radius: 4px; padding: .6rem 1.2rem; margin: 0 .5rem .5rem 0 }
  li { margin: 0 0 1rem }
  small { color: #657b86 }
</style>
<h1>${escaped(title)}</h1>
${content}`);
}
