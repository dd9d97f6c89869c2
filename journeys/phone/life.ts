// What happens to an app that lives on a phone, on a made-up one: `tsx journeys/phone/life.ts main.js`.
import assert from "node:assert/strict";
import { setTimeout as pause } from "node:timers/promises";
import { startWithPeople } from "../../marketplace/testing.ts";
import { firstAnswers } from "../support/first_questions.ts";
import { known } from "../support/known.ts";
import { AppCode } from "./app_code.ts";
import { VideoPlayer } from "./films.ts";
import { keepLastScreen } from "./last_screen.ts";
import { type Opening, Outside } from "./outside.ts";
import { Phone } from "./phone.ts";
import { display } from "./screen/display.ts";
import { middleOf } from "./screen/places.ts";
import { Sights } from "./sights.ts";
import { soon } from "./soon.ts";

const [bundle = "main.js"] = process.argv.slice(2);
const app = new AppCode(bundle);
const { marketplace, world, call, person } = await startWithPeople();
const memory = new Map(firstAnswers());
const outside = new Outside();
outside.ownSite = `${marketplace.url}/sites/`;
const site = "https://www.zarnel.gr";

/** Nothing but its memory outlasts the end of an app. */
function start(by: Opening = {}): Phone {
  outside.openBy(by, true);
  const phone = new Phone(app, marketplace.url, memory, outside.modules);
  outside.app = phone;
  return phone;
}
let phone = start();

/** The app has lost its window and runs on. Somebody comes back to it. */
function comeBack(by: Opening = {}): void {
  outside.openBy(by, false);
  phone.renewWindow();
}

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
/** The phone hears of it with its next request. */
const endSession = () =>
  call("maria", "POST", "/auth/logout", {}, { token: memory.get("secure/token") });
const sees = (text: string) => phone.screen.texts.includes(text);
const see = (text: string) => soon(() => assert(sees(text), text));
const seeEnd = () => soon(() => assert(phone.hasEnded, "The app lives on."));

const scenes = {
  async "Home takes taps from the first page on"() {
    await press("Menu");
    await see("Log in");
  },

  async "The second tap of a double tap on Back leaves the page open that the first has uncovered"() {
    await press("Sell something");
    await see("Email");
    await press("Back");
    phone.clockStandsAt = performance.now();
    await soon(() => assert(!sees("Email"), "The page is still open."));
    phone.screen.press("Back");
    await pause(350);
    phone.clockStandsAt = undefined;
    await see("Log in");
  },

  async "A page of the web that can't be had is asked for again"() {
    await follow("zarnel://login");
    await soon(() => phone.screen.type("Email", "captcha@zarnel.test"));
    phone.screen.isOffline = true;
    await press("Next");
    await see("Something went wrong. Please try again.");
    phone.screen.isOffline = false;
    await press("Try again");
    await soon(() => assert(!phone.screen.texts.includes("Try again"), "The page is missing."));
  },

  async "A link to a page for members starts the app"() {
    phone.end();
    phone = start({ link: `${site}/items/create` });
    // Both know who they are, but the marketplace didn't let them in that way.
    outside.facebook = "left over";
    outside.google = "";
    outside.googleRefuses = "DEVELOPER_ERROR";
    await press("Log in with Google");
    await see("DEVELOPER_ERROR");
    outside.googleRefuses = "NETWORK_ERROR";
    await press("Log in with Google");
    await see("No internet connection. Check it and try again.");
    await press("Log in with Microsoft");
    phone.screen.press("Log in with Microsoft"); // A double tap asks once.
    const asked = await soon(() => new URL(outside.pages.pop() ?? ""));
    outside.lookElsewhere();
    const answer = new URL(asked.searchParams.get("redirect_uri") ?? "");
    answer.searchParams.set("state", asked.searchParams.get("state") ?? "");
    answer.searchParams.set("error", "school_refuses");
    answer.searchParams.set("error_description", "Ask your school.");
    await follow(answer.href);
    await see("Ask your school.");
    outside.googleRefuses = undefined;
    await press("Log in with Google");
    await see("Welcome, Μαρία Παπαδοπούλου!");
    await see("What are you selling?");
  },

  async "The system ends the app while a photo is taken for a listing"() {
    await soon(() => phone.screen.type("Title", "Old lamp"));
    await press("Add photos");
    phone.photos.endsApp = true;
    await press("Camera");
    await seeEnd();
    const { files } = phone.photos;
    phone = start({ message: `${site}/user/messages` });
    for (const file of files) phone.photos.files.add(file);
    await see("Messages");
    phone.goBack();
    await see("What are you selling?");
    await soon(() => phone.screen.findButton("Remove photo"));
    const draft = () => memory.get("unfinished/SellStepperBloc") ?? "";
    assert.match(draft(), /Old lamp/);
    await soon(() => assert.match(draft(), /taken\.jpeg/, "The draft lacks the photo."));
  },

  async "Of pictures that an ended app has left only those of a draft stay"() {
    const [photo = ""] = phone.photos.files;
    const passport = "file:///cache/ImagePicker/passport.jpeg";
    phone.end();
    phone = start();
    const { files } = phone.photos;
    files.add(photo).add(passport);
    phone.photos.age = 1;
    await soon(() => assert(!files.has(passport), "The passport's picture is kept."));
    assert(files.has(photo), "The draft's photo is gone.");
  },

  async "A message is tapped while the app runs unseen"() {
    await pause(350);
    outside.tapMessage(`${site}/user/favorites`);
    await see("Sellers");
  },

  async "A list that becomes shorter below another page shows its end on the way back"() {
    const { favorites } = person("maria");
    for (const id of [...favorites].slice(9)) favorites.delete(id);
    await follow(`${site}/user/favorites`);
    await see("9 ads");
    const { scrolling, placeOf } = phone.screen.layout;
    const isAtEnd = () => {
      const { list } = Sights.on(phone);
      const [window, content] = [list!, list!.children[0]!].map((view) => placeOf(view).height);
      return Math.abs(scrolling.offsetOf(list!)!.y + window! - content!) < 1;
    };
    const last = await soon(() => {
      const view = Sights.on(phone).getByRole("link").view ?? assert.fail("There are no ads.");
      phone.screen.swipe(view, { x: 0, y: -2000 });
      assert(isAtEnd(), "The end is out of sight.");
      return view;
    });
    await pause(350);
    phone.screen.tap(last);
    await see("Ask a question");
    await press("Favourite");
    await soon(() => assert.equal(favorites.size, 8));
    phone.goBack();
    await soon(() => assert(isAtEnd(), "Nothing is where the last ads were."));
  },

  async "A message that comes while somebody looks at the app brings news, and opens nothing"() {
    person("maria").name = "Μαρία Νικολάου";
    outside.deliver({ event: "user_updated", web_url: `${site}/user/settings` });
    await soon(() => assert.match(memory.get("personal/user_record") ?? "", /Νικολάου/));
    assert(!sees("Profile"));
  },

  async "The system ends the app while a payment is on its way"() {
    const order = { package: "weeks_1", items: [{ ad_id: known.painting }] };
    await call("maria", "POST", "/boosts/orders", order);
    await follow("zarnel://user/items/boosts/payment");
    await press("Other payment methods");
    phone.cardSheet.endsApp = true;
    await press("Choose how to pay");
    await seeEnd();
    phone = start({ link: "zarnel://user/items/boosts/payment" });
    await see("For how long?");
    assert(!sees("Other payment methods"), "It is to be paid again.");
  },

  async "The system has taken the app's window meanwhile"() {
    comeBack();
    await soon(() => assert(!sees("For how long?"), "The old page is still there."));
    await press("Menu");
    await see("Μαρία Νικολάου");
  },

  async "Home's slides go on by themselves, stay where a finger rests, and rest on one after a swipe"() {
    phone.goBack();
    const slide = () => {
      const { view } = Sights.on(phone).getByRole("link", { name: /^Buy and sell/ });
      return view ?? assert.fail("Home has no slides.");
    };
    const place = () => phone.screen.layout.placeOf(slide()).x;
    const next = (await soon(place)) - 0.9 * display.width;
    const isNextInFront = () => Math.abs(place() - next) < 1;
    const seeNext = () => soon(() => assert(isNextInFront(), "The next slide doesn't come."));
    await seeNext();
    await pause(300); // It is as good as there before it stands still.
    const letGo = phone.screen.drag(slide(), { x: 150, y: 0 });
    assert(!isNextInFront(), "Nothing was swiped.");
    const held = place();
    await pause(600);
    assert.equal(place(), held, "The slides leave the finger.");
    letGo();
    await seeNext();
  },

  async "An advertisement takes no room until it is there"() {
    await follow(`${site}/items/${known.kite}`);
    const view = () => Sights.on(phone).locator("ins").locator("..").view ?? assert.fail("No ad.");
    await soon(view);
    await pause(350);
    assert.equal(phone.screen.layout.placeOf(view()).height, 0);
  },

  async "The keyboard's own key sends off what was typed into the search"() {
    phone.openPage("/search");
    await press("Search on Zarnel");
    await soon(() => phone.screen.type("Search on Zarnel", "ποδήλατο"));
    assert.equal(phone.screen.actionKey, "search");
    phone.screen.pressActionKey();
    await soon(() =>
      assert(
        phone.screen.texts.some((text) => /^\d+ results?$/.test(text)),
        "No results.",
      ),
    );
    assert(!phone.screen.keyboard.isUp, "The keyboard is still there.");
  },

  async "An answer that breaks off is a lost connection, and no fault of the app"() {
    world.fail({ path: "/chat", answer: "lost", times: 4 });
    await follow(`${site}/user/messages`);
    await see("No internet connection. Check it and try again.");
    await press("Try again");
    await see("Νίκος Γεωργίου");
  },

  async "An app that has lost its window is opened by a link, then by a message"() {
    comeBack({ link: `${site}/user/favorites` });
    await see("Sellers");
    await pause(350);
    outside.tapMessage(`${site}/user/settings`);
    await see("Profile");
    comeBack({ message: `${site}/user/messages` });
    await see("Messages");
  },

  async "Pages of the site open in a browser, not in the app again, and each though one was left open"() {
    const pages = ["about-us", "contact"].map((name) => `${outside.ownSite}gr/${name}`);
    for (const page of pages) {
      await follow(page);
      await soon(() => assert.equal(outside.pages.at(-1), page, "Another page shows."));
    }
  },

  async "A document that the phone can't read is asked for again"() {
    phone.openPage("/gallery");
    await press("PDF documents");
    phone.screen.breaksDocuments = true;
    await press("Price list");
    await see("Something went wrong. Please try again.");
    phone.screen.breaksDocuments = false;
    await press("Try again");
    const document = () => Sights.on(phone).locator("iframe[src^='blob:']").view;
    await soon(() => assert(document(), "The document is missing."));
    assert(!sees("Try again"), "It is to be asked for once more.");
  },

  async "A message that is sent from further up comes into sight, and the keyboard stays"() {
    const path = `/chat/${known.conversationAboutBoots}/messages`;
    for (let line = 1; line <= 15; line++)
      await call("maria", "POST", path, { message: `Line ${line}` });
    await follow(`${site}/user/messages/${known.conversationAboutBoots}`);
    await see("Line 15");
    const { screen } = phone;
    const { list, getByText, getByPlaceholder } = Sights.on(phone);
    screen.swipe(getByText("Line 15").view!, { x: 0, y: -400 });
    await soon(() =>
      screen.fill(getByPlaceholder("Write a message…").view!, "www.example.com/boots"),
    );
    await press("Send");
    const isAtEnd = () => screen.layout.scrolling.offsetOf(list!)?.y === 0;
    await soon(() => assert(isAtEnd(), "The message is out of sight."));
    await pause(100); // The phone tells late of the way there.
    assert(screen.keyboard.isUp, "The keyboard is gone.");
  },

  async "A long press on a link in a message opens nothing, as it selects the text"() {
    const address = "https://www.example.com/boots";
    const { view: link } = Sights.on(phone).getByRole("link", { name: address });
    const letGo = phone.screen.touch(link!);
    await phone.screen.frames.pass(); // The app counts from when it hears of the touch.
    await pause(600);
    letGo();
    await pause(100);
    assert.notEqual(outside.pages.at(-1), address, "The link has opened.");
    phone.screen.tap(link!);
    await soon(() => assert.equal(outside.pages.at(-1), address));
  },

  async "Whoever refuses the microphone for good hears where to allow it, also when the app asks for more at that moment"() {
    phone.end();
    phone = start({ link: `${site}/user/messages/${known.conversationAboutBoots}` });
    phone.films.isSoundRefused = true;
    const answer = phone.questions.leaveOpen();
    await soon(() => assert(phone.questions.open, "Nobody asks whether messages may be shown."));
    await press("Attach");
    await press("Video");
    await pause(350);
    answer();
    await press("Sound");
    await see(
      "Your video will have no sound. Allow the microphone in your phone's settings to record it.",
    );
  },

  async "A finger that slips off a film's bar jumps nowhere else in the film"() {
    await press("Record");
    await press("Stop");
    await soon(() => phone.screen.findButton("+5 sec"));
    await pause(350);
    const { placeOf } = phone.screen.layout;
    const bar = Sights.on(phone).getByRole("progressbar").view!;
    const button = middleOf(placeOf(phone.screen.findButton("+5 sec")));
    phone.screen.touch(bar)(button);
    const share = (button.x - placeOf(bar).x) / placeOf(bar).width;
    const miss = () => Math.abs(Number(VideoPlayer.last?.currentTime) - share);
    await soon(() => assert(miss() < 0.01, "The film is elsewhere."));
  },

  async "Whose session has ended turns back from the sign-in, and signs in on the way to where a message leads"() {
    const conversation = `${site}/user/messages/${known.conversationAboutBoots}`;
    await follow(conversation);
    await soon(() => phone.screen.type("Write a message…", "See you at six"));
    await endSession();
    await press("Send");
    await see("Log in with");
    await press("Back");
    await see("Not sent");
    await pause(500);
    assert(!sees("Log in with"), "The sign-in is there again.");
    outside.tapMessage(conversation);
    await press("Log in with Google");
    await soon(() => phone.screen.type("Write a message…", "At seven"));
  },

  async "Whose session has ended while the app was closed signs in and goes on with their listing"() {
    await follow(`${site}/items/create`);
    await soon(() => phone.screen.type("Title", "Old mirror"));
    await soon(() => assert.match(memory.get("unfinished/SellStepperBloc") ?? "", /mirror/));
    await endSession();
    phone.end();
    phone = start();
    await press("Log in with Google");
    await see("What are you selling?");
    assert.match(memory.get("unfinished/SellStepperBloc") ?? "", /mirror/);
  },

  async "A message is tapped that was for somebody who has signed out"() {
    await follow("zarnel://user/settings");
    await press("Log out");
    await see("You have been logged out.");
    await soon(() => assert.equal(outside.google, undefined, "Google lets in the next person."));
    assert.equal(outside.facebook, undefined);
    assert(!phone.hasCookies, "A bank's page takes the next person for this one.");

    // The marketplace didn't let them in with this one.
    outside.facebook = "another@zarnel.test";
    outside.ownAccount = "nikos@zarnel.test";
    await follow("zarnel://login");
    await press("Log in with Facebook");
    await see("Welcome, Νίκος Γεωργίου!");
    outside.tapMessage(`${site}/user/messages/${known.conversationAboutBoots}`);
    await see("We couldn't find what you are looking for");
  },
};

for (const [scene, play] of Object.entries(scenes)) {
  try {
    await play();
    assert.deepEqual(phone.errors, []);
  } catch (error) {
    const picture = await keepLastScreen(phone.screen, "life");
    console.error([`✗ ${scene}`, ...phone.screen.texts, "", ...phone.errors, picture].join("\n"));
    throw error;
  }
}
await marketplace.close();
process.exit();
