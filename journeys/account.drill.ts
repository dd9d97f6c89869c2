import { card, ticked, type Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";

const by = "nikos@zarnel.test";

export const visits: Visit[] = [
  {
    page: "account",
    by,
    at: "/account",
    steps: [
      { fill: { Name: "Nikos G." }, tap: "Save changes", see: "Your profile has been updated." },
      { tap: "Log out", see: "Browse categories" },
    ],
  },
  {
    page: "two-factor set-up",
    by,
    at: "/account",
    steps: [
      { tap: "Turn on", see: "Confirm your email" },
      {
        fill: { "Enter the 6-digit code": "123456" },
        tap: "Continue",
        see: "Add your phone number",
      },
      { fill: { Phone: "691 234 5678" }, tap: "Send code", see: "Confirm your phone" },
      {
        fill: { "Enter the 6-digit code": "123456" },
        tap: "Finish",
        see: "Two-step verification is on",
      },
    ],
  },
  {
    page: "strong access",
    by: "maria@zarnel.test",
    at: "/gallery",
    steps: [
      { tap: "Strong access", see: "getStrongAccess" },
      { tap: "Act with two-factor set up", see: "Confirm it's you" },
      {
        fill: { "Enter the 6-digit code": "123456" },
        tap: "Confirm",
        see: "The action may be repeated",
      },
    ],
  },
  {
    page: "good cause",
    by,
    at: "/account",
    steps: [
      { tap: "Good-cause supporter", see: "I don't support the cause yet" },
      { tap: "I support the cause", see: ticked("I support the cause") },
    ],
  },
  {
    page: "holiday mode",
    by,
    at: "/account",
    steps: [
      { tap: "Holiday mode", see: "Holiday mode is off" },
      {
        tap: (page) => page.getByRole("switch", { name: "Holiday mode" }),
        see: "Return date: DD/MM",
      },
      { tap: "Return date: DD/MM", see: "Return date" },
      {
        tap: (page) => page.getByRole("grid").getByRole("button", { disabled: false }).first(),
        see: /^On holiday until \d/,
      },
      { tap: "Save changes", see: ["Blocked users", /^On holiday until \d/] },
    ],
  },
  {
    page: "blocked users",
    by,
    at: "/blocked_users",
    before: (world) => world.control("person", { email: by, change: { blocks: [known.maria] } }),
    steps: [
      { tap: /^Unblock/, see: "Cancel" },
      { tap: "Unblock", see: "You haven't blocked anyone." },
    ],
  },
  {
    page: "change password",
    by,
    at: "/update_password",
    steps: [
      {
        fill: {
          "Current password": "zarnel123",
          "New password": "zarnel456",
          "Confirm password": "zarnel456",
        },
        tap: (page) => page.getByRole("button", { name: "Change password" }).last(),
        see: "Your password has been changed.",
      },
    ],
  },
  {
    page: "delete account",
    by: "eleni@zarnel.test",
    at: "/account",
    steps: [
      { tap: "Delete account", see: "Confirm password" },
      {
        fill: { "Confirm password": "zarnel123" },
        tap: (page) => page.getByRole("dialog").getByRole("button", { name: "Delete account" }),
        see: "Browse categories",
      },
    ],
  },
  {
    page: "profile picture",
    by,
    at: "/account",
    steps: [
      { tap: "Change profile picture", see: "Photo gallery" },
      { tap: "Photo gallery", see: (page) => page.locator('img[src*="/pictures/"]') },
    ],
  },
  {
    page: "end of a holiday",
    by,
    at: "/vacationModeRoute",
    before: (world) =>
      world.control("person", { email: by, change: { vacationUntil: "2099-01-01" } }),
    steps: [
      { tap: ticked("Holiday mode"), see: "Save changes" },
      { tap: "Save changes", see: card },
    ],
  },
];
