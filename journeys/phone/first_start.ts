// Uses the Android app on a made-up phone, from its first start: `tsx journeys/phone/first_start.ts main.js`.
import assert from "node:assert/strict";
import { setTimeout as pause } from "node:timers/promises";
import { startWithPeople } from "../../marketplace/testing.ts";
import { AppCode } from "./app_code.ts";
import { keepLastScreen } from "./last_screen.ts";
import { Phone } from "./phone.ts";
import { soon } from "./soon.ts";

const [bundle = "main.js"] = process.argv.slice(2);
const app = new AppCode(bundle);
const { marketplace, world, person, call } = await startWithPeople();
const phone = new Phone(app, marketplace.url);

/** A person sees a button before they press it. */
const press = async (name: string) => {
  await soon(() => phone.screen.findButton(name));
  await pause(350);
  await soon(() => phone.screen.press(name));
};
const see = (text: string) => soon(() => assert(phone.screen.texts.includes(text), text));
const type = (name: string, text: string) => soon(() => phone.screen.type(name, text));

try {
  await press("Greece");
  await press("Yes");
  await press("I agree");
  await press("Menu");
  await press("Log in");
  await type("Email", "maria@zarnel.test");
  await press("Next");
  await type("Password", "zarnel123");
  await press("Log in");
  await soon(() => assert(phone.sockets.length > 0, "The app never asked for live events."));

  phone.openLink("zarnel://user/settings");
  await press("Use my location");
  await see("Pagrati, Athens");
  assert.deepEqual(phone.speech.slice(-2), ["Password", "Profile"]);

  phone.photos.lacksMemory = true;
  await press("Change profile picture");
  await press("Camera");
  await see("Something went wrong. Please try again.");
  assert.deepEqual([...phone.photos.files], [], "A photo that nobody knows of stays on the phone.");
  phone.photos.lacksMemory = false;

  const former = person("maria").avatar;
  await press("Change profile picture");
  await press("Photo gallery");
  await soon(() => assert.notEqual(person("maria").avatar, former));
  assert.equal(phone.photos.held.size, 0, "A picture stays in memory.");
  await soon(() => assert.deepEqual([...phone.photos.files], []));

  phone.openLink("zarnel://items/create");
  await press("Add photos");
  await press("Photo gallery");
  await see("You can only add photos, not videos.");
  const film = "file:///cache/film.mp4";
  await soon(() => assert(!phone.photos.files.has(film), "The film stays on the phone."));

  const [listing] = world.listings.publishedBy(person("maria"));
  const order = { package: "weeks_1", items: [{ ad_id: listing?.id }] };
  await call("maria", "POST", "/boosts/orders", order);
  phone.cardSheet.refusesToOpen = true;
  phone.openLink("zarnel://user/items/boosts/payment");
  await press("Other payment methods");
  await press("Choose how to pay");
  await see("The connection broke off. We are checking whether your payment went through…");
  phone.cardSheet.refusesToOpen = false;
  await press("Choose how to pay");
  await press("Go to my ad");

  phone.notifications.push("Nikos: Is it still there?");
  phone.openLink("zarnel://user/settings");
  await press("Log out");
  await soon(() => assert.deepEqual(phone.notifications, []));
  assert.deepEqual(phone.errors, []);
} catch (error) {
  const picture = await keepLastScreen(phone.screen, "first start");
  console.error([...phone.screen.texts, "", ...phone.errors, picture].join("\n"));
  throw error;
}
await marketplace.close();
process.exit();
