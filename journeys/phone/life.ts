// What happens to an app that lives on a phone, on a made-up one: `tsx journeys/phone/life.ts main.js`.
import assert from "node:assert/strict";
import { readFileSync } from "node:fs";
import { setTimeout as pause } from "node:timers/promises";
import { startWithPeople } from "../../marketplace/testing.ts";
import { firstAnswers } from "../support/first_questions.ts";
import { Outside } from "./outside.ts";
import { Phone } from "./phone.ts";
import { soon } from "./soon.ts";

const [bundle = "main.js"] = process.argv.slice(2);
const { marketplace } = await startWithPeople();
const memory = new Map(firstAnswers());
const outside = new Outside();
outside.ownSite = `${marketplace.url}/sites/`;

/** Nothing but its memory outlasts the end of an app. */
function start(): Phone {
  const phone = new Phone(readFileSync(bundle, "utf8"), marketplace.url, memory, outside.modules);
  outside.app = phone;
  return phone;
}
let phone = start();

const press = async (name: string) => {
  await soon(() => phone.screen.findButton(name));
  await pause(350);
  await soon(() => phone.screen.press(name));
};
/** A link so soon after another counts as the same tap. */
const follow = async (link: string) => {
  await pause(350);
  phone.openLink(link);
};
const see = (text: string) => soon(() => assert(phone.screen.texts.includes(text), text));

try {
  // Facebook knows who they are, but the marketplace didn't let them in that way.
  outside.facebook = "left over";
  await press("Menu");
  await press("Log in");
  await press("Log in with Google");
  await see("Welcome, Μαρία Παπαδοπούλου!");

  await follow("zarnel://items/create");
  await soon(() => phone.screen.type("Title", "Old lamp"));
  await pause(500);
  outside.startedBy = "https://www.zarnel.gr/user/messages";
  phone = start();
  await see("Messages");
  phone.goBack();
  await see("What are you selling?");
  assert.match(memory.get("hydrated_box/SellStepperBloc") ?? "", /Old lamp/);

  const page = `${outside.ownSite}gr/about-us`;
  await follow(page);
  await soon(() => assert.deepEqual(outside.pages, [page], "A page of the site never opens."));

  await follow("zarnel://user/settings");
  await press("Log out");
  await see("You have been logged out.");
  await soon(() => assert.equal(outside.google, undefined, "Google lets in the next person."));
  assert.equal(outside.facebook, undefined);
  assert.deepEqual(phone.errors, []);
} catch (error) {
  console.error(`${phone.screen.texts.join("\n")}\n\n${phone.errors.join("\n")}`);
  throw error;
}
process.exit();
