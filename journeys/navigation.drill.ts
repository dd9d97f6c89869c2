import { card, type Visit } from "./drill/visit.ts";

export const visits: Visit[] = [
  {
    page: "menu",
    by: "maria@zarnel.test",
    at: "/navigation",
    steps: [{ see: /^Μαρία/ }],
  },
  {
    page: "menu of a blocked person",
    by: "maria@zarnel.test",
    isBlocked: true,
    before: (world) =>
      world.control("person", {
        email: "maria@zarnel.test",
        change: { blockedUntil: "2099-01-01" },
      }),
    at: "/navigation",
    steps: [{ see: "Access blocked" }, { tap: "Log out", see: "You have been logged out." }],
  },
  {
    page: "country",
    at: "/navigation",
    steps: [
      { tap: "Greece", see: "Cyprus" },
      { tap: "Cyprus", see: card },
    ],
  },
  {
    page: "menu of an unconfirmed account",
    by: "unconfirmed@zarnel.test",
    at: "/unconfirmed_navigation",
    steps: [{ tap: "Log out", see: "You have been logged out." }],
  },
];
