import type { Visit } from "./drill/visit.ts";

export const visits: Visit[] = [
  { page: "inbox", by: "maria@zarnel.test", at: "/conversations", steps: [{ see: /^You:/ }] },
];
