import { card, type Step, type Visit } from "./drill/visit.ts";

/** Whoever has an account by then, but isn't signed in, is asked to log in. */
const logIn = (email: string, password: string): Step[] => [
  { fill: { Email: email }, tap: "Next", see: "Password" },
  { fill: { Password: password }, tap: "Log in", see: card },
];

export const visits: Visit[] = [
  {
    page: "sign in",
    at: "/login",
    steps: [
      { fill: { Email: "nikos@zarnel.test" }, tap: "Next", see: "Password" },
      { fill: { Password: "zarnel123" }, tap: "Log in", see: card },
      { tap: "Menu", see: /^Νίκος/ },
    ],
  },
  {
    page: "register",
    at: "/login",
    steps: [
      { fill: { Email: "new@zarnel.test" }, tap: "Next", see: "Enter the 6-digit code" },
      { tap: "Send a new code", see: "We sent you a new code." },
      { fill: { "Enter the 6-digit code": "123456" }, tap: "Continue", see: "Name" },
      {
        fill: { Name: "Ada", Password: "zarnel123" },
        tap: "Sign up",
        see: card,
        mend: logIn("new@zarnel.test", "zarnel123"),
      },
      { tap: "Menu", see: "Ada" },
    ],
  },
  {
    page: "forgotten password",
    at: "/login",
    steps: [
      { fill: { Email: "eleni@zarnel.test" }, tap: "Next", see: "Forgot your password?" },
      { tap: "Forgot your password?", see: "Send email" },
      { tap: "Send email", see: card },
      { openLetter: true, see: "New password" },
      {
        fill: { Email: "eleni@zarnel.test", "New password": "another1" },
        tap: "Reset password",
        see: card,
      },
      {
        tap: "Menu",
        see: /^Ελένη/,
        mend: [{ tap: "Log in", see: "Email" }, ...logIn("eleni@zarnel.test", "another1")],
      },
    ],
  },
  {
    page: "unconfirmed account",
    by: "unconfirmed@zarnel.test",
    at: "/account",
    steps: [
      { tap: "Send the email again", see: /^We sent the confirmation/ },
      { openLetter: true, see: "Password" },
      { fill: { Password: "zarnel123" }, tap: "Confirm", see: "Your account is confirmed." },
    ],
  },
  {
    page: "privacy",
    at: "/privacy_consent_page",
    steps: [{ tap: "Save choices", see: /^Your privacy choices/ }],
  },
];
