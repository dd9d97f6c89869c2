import { Subject } from "rxjs";
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, onTestFinished, vi } from "vitest";
import { GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedIn, LoggedOut } from "@/app/session/authentication_event";
import { AuthenticationUnauthenticated } from "@/app/session/authentication_state";
import { FirebaseNotificationsBloc } from "@/app/session/firebase_notifications_bloc";
import { Asset } from "@/core/data/media/asset";
import type { Message } from "@/core/data/models/message";
import { replaceServices } from "@/core/locator";
import { eventually } from "@/core/testing/eventually";
import { startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { observeBlocs } from "@/packages/bloc/observer";
import { lookup } from "@/packages/localization/localization";
import { visibleSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import type { LifecycleState } from "@/platform/lifecycle";
import { type Conversation, leave, say } from "../../../../marketplace/world/conversations";
import type { Person } from "../../../../marketplace/world/people";
import { typed } from "../../../../marketplace/world/writing";
import { ConversationBloc } from "./conversation_bloc";
import {
  ConversationCovered,
  ConversationInitialized,
  FetchPastMessages,
  LeaveConversation,
  OfferAnswered,
  SendAgain,
  SubmitImage,
  SubmitMessage,
} from "./conversation_event";
import { ConversationInputBloc, SendMessage, UserInput } from "./conversation_input_bloc";
import { MessageExchange } from "./message_exchange";
import { MessageExchanges } from "./message_exchanges";

const marketplace = await startTestMarketplace();
const services = startTestServices();
let token: string;
/** The marketplace's side of the conversation, and the other person there. */
let there: Conversation;
let other: Person;
let here: ConversationBloc;
/** What was asked for messages, and how many of these requests were on their way together. */
const asked: Promise<unknown>[] = [];
let onTheirWay = 0;
let mostTogether = 0;
const online = new Subject<boolean>();
const appLifecycle = new Subject<LifecycleState>();
const told: string[] = [];

beforeAll(async () => {
  observeBlocs({});
  const { getConversationMessages } = services.repository;
  services.repository.getConversationMessages = (...question) => {
    mostTogether = Math.max(mostTogether, ++onTheirWay);
    const answer = getConversationMessages(...question).finally(() => onTheirWay--);
    asked.push(answer);
    return answer;
  };
});
afterAll(() => marketplace.close());

beforeEach(async () => {
  const { accessToken = "" } = await services.repository.authenticate(
    "zarnel123",
    "maria@zarnel.test",
  );
  token = accessToken;
  await services.repository.persistToken(token);
  services.pusher.connect(token);
  const { world } = marketplace;
  const maria = world.people.withEmail("maria@zarnel.test") as Person;
  const [listing] = world.listings.publishedBy(maria);
  other = world.people.withEmail("nikos@zarnel.test") as Person;
  there = world.conversations.add({
    bundle: world.bundles.of([listing as never]),
    buyer: other,
    messages: [],
    markedUnread: new Set(),
    left: new Set(),
  });
  world.faults = [];
  told.length = 0;
});
afterEach(() => {
  here?.close();
  services.pusher.disconnect();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** What Maria writes, while nobody looks at the conversation. */
async function write() {
  const { repository } = services;
  const user = await repository.getUserRecord();
  const conversation = await repository.getConversation(there.id);
  const writer = {
    id: user.id,
    isSignedIn: () => true,
    tell: (failure: string) => void told.push(failure),
  };
  const exchange = new MessageExchange(there.id, writer, conversation.lastMessage);
  return { user, conversation, exchange };
}

async function open(writing = write()): Promise<void> {
  const { user, conversation, exchange } = await writing;
  here = new ConversationBloc(conversation, user, exchange, [], { online, appLifecycle });
  await eventually(() => expect(here.state.isLoadingFuture).toBe(false));
}

const hears = (text: string) =>
  say(marketplace.world, there, other, { kind: "text", text: typed(text) });
const texts = () =>
  here.state.messages.flatMap(({ type, body }) => (type === "text" ? [body] : []));
const sees = (...newestFirst: string[]) => eventually(() => expect(texts()).toEqual(newestFirst));
const arrived = () => there.messages.map((message) => message.kind === "text" && message.text.text);
/** Faults of this path meet the next message that somebody posts. */
const posting = {
  get path() {
    return `/chat/${there.id}/messages`;
  },
  method: "POST",
  times: 1,
};
/** What the server hands out counts as read, also when it was asked for earlier. */
const areAnswered = async () => {
  await new Promise((resolve) => setTimeout(resolve)); // what asks for messages has done so by then
  await Promise.allSettled(asked);
};
const setOnline = (onLine: boolean) => vi.stubGlobal("navigator", { onLine });
const isSettled = () => eventually(() => expect(here.state.unsent).toEqual([]));

it("shows at once what is sent, and keeps its order and place", async () => {
  hears("Hello");
  await open();
  const shown = new Set<string>();
  here.stream.subscribe(() => shown.add(texts().join()));
  for (const text of ["a", "b", "b"]) here.add(new SubmitMessage(text));
  expect(texts()).toEqual(["b", "b", "a", "Hello"]);
  const keys = here.state.messages.slice(0, 3).map(({ localId }) => localId);
  hears("Now?");
  await isSettled();
  await sees("b", "b", "a", "Now?", "Hello");
  expect(arrived()).toEqual(["Hello", "Now?", "a", "b", "b"]);
  expect(here.state.messages.slice(0, 3).map(({ localId }) => localId)).toEqual(keys);
  expect([...shown].filter((all) => all.split("b").length > 3)).toEqual([]);
});

it("sends nothing twice when only the answer was lost", async () => {
  await open();
  marketplace.world.fail({ ...posting, answer: "half" });
  here.add(new SubmitMessage("Once"));
  here.add(new SubmitMessage("Once"));
  await isSettled();
  await sees("Once", "Once");
  expect([arrived(), told]).toEqual([["Once", "Once"], []]);
});

it("sends nothing twice when its copy has the time of the message before", async () => {
  const { sentAt } = hears("Hello");
  await open();
  const { events } = marketplace.world;
  events.once("said", (_, message) => Object.assign(message, { sentAt }));
  marketplace.world.fail({ ...posting, answer: "half" });
  here.add(new SubmitMessage("Once"));
  await isSettled();
  expect([arrived(), told]).toEqual([["Hello", "Once"], []]);
});

it("sends nothing twice that arrived just before the line was dead", async () => {
  hears("Hello");
  await open();
  const { path } = posting;
  marketplace.world.fail({ ...posting, answer: "half" });
  marketplace.world.fail({ path, method: "GET", times: 99, answer: "drop" });
  marketplace.world.events.once("said", () => setOnline(false));
  here.add(new SubmitMessage("Once"));
  await eventually(() => expect(told).toEqual(["no_network_error"]));
  setOnline(true);
  marketplace.world.faults = [];
  here.add(new SendAgain(here.state.unsent[0] as Message));
  here.add(new SubmitMessage("Next"));
  await isSettled();
  expect(arrived()).toEqual(["Hello", "Once", "Next"]);
});

it("forgets that it couldn't be loaded once something gets through", async () => {
  const { world } = marketplace;
  const writing = write();
  await writing;
  for (const path of [posting.path, `/chat/${there.id}`]) {
    world.fail({ path, method: "GET", times: 99, status: 503 });
  }
  await open(writing);
  expect(here.state.futureFailure).toBeDefined();
  world.faults = [];
  here.add(new SubmitMessage("Hello"));
  await eventually(() => expect(here.state.futureFailure).toBeUndefined());
  expect([here.state.isInitialised, texts()]).toEqual([true, ["Hello"]]);
});

it.each([
  ["refused", { status: 403, message: "No" }, "No"],
  ["lost on its way", { answer: "drop" as const }, "no_network_error"],
])("keeps what was %s, to be sent again", async (_, fault, reason) => {
  await open();
  marketplace.world.fail({ ...posting, ...fault });
  here.add(new SubmitMessage("First"));
  here.add(new SubmitMessage("Second"));
  await eventually(() => expect(told).toHaveLength(1));
  await sees("First", "Second");
  const [first] = here.state.unsent;
  expect([first?.isUnsent, told]).toEqual([true, [reason]]);
  if (first) for (const _twice of [1, 2]) here.add(new SendAgain(first));
  await isSettled();
  await sees("First", "Second");
  expect(arrived()).toEqual(["Second", "First"]);
});

it("knows a message again that arrives after its second try was refused", async () => {
  const { world } = marketplace;
  await open();
  world.fail({ ...posting, answer: "drop" });
  world.fail({ ...posting, status: 429, message: "Too many requests" });
  here.add(new SubmitMessage("Once"));
  await eventually(() => expect(told).toHaveLength(1));
  here.add(new SendAgain(here.state.unsent[0] as Message));
  await eventually(() => expect(told).toHaveLength(2));
  const maria = world.people.withEmail("maria@zarnel.test") as Person;
  say(world, there, maria, { kind: "text", text: typed("Once") });
  await isSettled();
  await sees("Once");
});

it.each([
  ["just before", []],
  ["before that", ["Yes?"]],
])("keeps what didn't arrive although the same was said %s", async (_, answers) => {
  const { world } = marketplace;
  const maria = world.people.withEmail("maria@zarnel.test") as Person;
  say(world, there, maria, { kind: "text", text: typed("Hello?") });
  for (const answer of answers) hears(answer);
  const { exchange } = await write();
  world.fail({ ...posting, answer: "drop" });
  exchange.sendText("Hello?");
  await eventually(() => expect(told).toHaveLength(1));
  expect(exchange.state.map(({ isUnsent }) => isUnsent)).toEqual([true]);
});

it("keeps what didn't arrive while the same is sent again and does", async () => {
  await open();
  marketplace.world.fail({ ...posting, answer: "drop" });
  here.add(new SubmitMessage("Hello?"));
  await eventually(() => expect(told).toHaveLength(1));
  here.add(new SubmitMessage("Hello?"));
  await eventually(() => expect(here.state.received).toHaveLength(1));
  expect(here.state.unsent.map(({ isUnsent }) => isUnsent)).toEqual([true]);
});

it.each([
  ["looks at something else", (isAway: boolean) => here.add(new ConversationCovered(isAway))],
  ["has put the phone away", (isAway: boolean) => appLifecycle.next(isAway ? "paused" : "resumed")],
])("leaves unread what is said while the user %s", async (_, turnAway) => {
  await open();
  await eventually(() => expect(here.state.conversationChannel).toBeDefined());
  here.add(new SubmitMessage("Bye"));
  turnAway(true);
  await areAnswered();
  hears("Wait");
  online.next(false);
  online.next(true);
  await eventually(() => expect(arrived()).toContain("Bye"));
  await areAnswered();
  expect(there.messages.map(({ seen }) => seen)).toEqual([false, false]);
  turnAway(false);
  await isSettled();
  expect(texts().sort()).toEqual(["Bye", "Wait"]);
});

it("leaves unread what is said meanwhile, whatever asks for news", async () => {
  await open();
  here.add(new ConversationCovered(true));
  await areAnswered();
  hears("Wait");
  for (const event of [new ConversationInitialized(), new OfferAnswered("1")]) here.add(event);
  await areAnswered();
  expect(there.messages.map(({ seen }) => seen)).toEqual([false]);
});

it.each([
  ["the last message", [], []],
  ["no longer the last message", ["Wait"], ["outcome_unknown"]],
])(
  "reads nothing when its page was left and what it looks for is %s",
  async (_, answers, tells) => {
    hears("Hello");
    const writing = write();
    const { exchange } = await writing;
    marketplace.world.events.once("said", () => answers.forEach(hears));
    marketplace.world.fail({ ...posting, answer: "half" });
    for (const text of ["Bye", "Soon"]) exchange.sendText(text);
    await eventually(() => expect(arrived()).toEqual(["Hello", "Bye", ...answers, "Soon"]));
    expect(told).toEqual(tells);
    expect(there.messages.filter(({ seen }) => seen)).toEqual([]);
    await open(writing);
    await isSettled();
    await sees("Soon", ...answers, "Bye", "Hello");
  },
);

it.each([
  ["the phone had no connection", false, 0],
  ["it wasn't there 20 s later either", true, 20_000],
])("keeps an unsent picture when another phone's arrives, if %s", async (_, isOnline, wait) => {
  const { world } = marketplace;
  await open();
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "performance"] });
  setOnline(isOnline);
  world.fail({ ...posting, path: `${posting.path}/upload`, answer: "drop" });
  here.add(new SubmitImage(new Asset({ path: "data:image/jpeg;base64,AAAA#/photo.jpg" })));
  await eventually(() => expect(told).toEqual(["no_network_error"]));
  setOnline(true);
  await vi.advanceTimersByTimeAsync(wait);
  await areAnswered();
  const maria = world.people.withEmail("maria@zarnel.test") as Person;
  say(world, there, maria, { kind: "image", photo: "clapper-board.1" });
  await eventually(() => expect(here.state.received).toHaveLength(1));
  expect(here.state.unsent.map(({ isUnsent }) => isUnsent)).toEqual([true]);
});

it.each([
  ["a message arrives", new SubmitMessage("Bye"), "POST", "messages", () => arrived()[0] === "Bye"],
  ["it was left", new LeaveConversation(), "DELETE", "", () => there.left.size === 1],
])(
  "tells the inbox when %s only after the page was closed",
  async (_, event, method, end, isDone) => {
    await open();
    const path = `/chat/${there.id}${end && `/${end}`}`;
    marketplace.world.fail({ path, method, times: 1, delay: 100 });
    const heard: [boolean, boolean][] = [];
    const listening = services.repository.conversationUpdates.subscribe(({ hasLeft }) =>
      heard.push([hasLeft, isDone()]),
    );
    onTestFinished(() => listening.unsubscribe());
    here.add(event);
    here.close();
    const isLeft = event instanceof LeaveConversation;
    await eventually(() =>
      expect(heard).toEqual([
        [false, false],
        [isLeft, true],
      ]),
    );
  },
);

it("has the same half-written text on all its pages, until the last one closes", async () => {
  const writing = write();
  const openField = async () => {
    await open(writing);
    const page = here;
    onTestFinished(() => page.close());
    return new ConversationInputBloc(page);
  };
  const below = await openField();
  below.add(new UserInput("Is it"));
  const above = await openField();
  expect(above.state.text).toBe("Is it");
  above.add(new UserInput("Is it new?"));
  above.add(new SendMessage());
  expect(below.state.text).toBe("");
  await eventually(() => expect(arrived()).toEqual(["Is it new?"]));
  above.add(new UserInput("Or"));
  above.close();
  expect(below.state.text).toBe("Or");
  below.close();
  expect((await openField()).state.text).toBe("");
});

it("keeps what didn't arrive while the country changes, and sends it by the new site", async () => {
  const { repository, userRepository: users } = services;
  const exchanges = new MessageExchanges(users.userIdController);
  const { id } = await repository.getUserRecord();
  const conversation = await repository.getConversation(there.id);
  const find = () => exchanges.of(conversation, id);
  marketplace.world.fail({ ...posting, answer: "drop" });
  find().sendText("Hello");
  await eventually(() => expect(find().state[0]?.isUnsent).toBe(true));

  const next = startTestServices({ country: "bulgaria", users });
  const post = vi.fn(next.repository.postMessageToConversation);
  Object.assign(next.repository, { postMessageToConversation: post });
  replaceServices(next);
  onTestFinished(() => replaceServices(services));
  find().sendAgain(find().state[0] as Message);
  await eventually(() => expect(arrived()).toEqual(["Hello"]));
  expect(post).toHaveBeenCalledOnce();
});

it("sends only while its writer is signed in, and goes on when he is again", async () => {
  const exchanges = new MessageExchanges(services.userRepository.userIdController);
  const session = new AuthenticationBloc(new FirebaseNotificationsBloc(), new GlobalMessagesBloc());
  const isSignedIn = (email: string) =>
    eventually(() => expect(session.state.user?.email).toBe(email));
  const signIn = async (email: string) => {
    const logIn = () => services.repository.authenticate("zarnel123", email);
    session.add(await LoggedIn.after(logIn, false));
    await isSignedIn(email);
  };
  const signOut = async () => {
    session.add(LoggedOut.byTap());
    await eventually(() => expect(session.state).toBeInstanceOf(AuthenticationUnauthenticated));
  };
  await isSignedIn("maria@zarnel.test");
  const { id } = session.state.getUser;
  const conversation = await services.repository.getConversation(there.id);
  const exchange = exchanges.of(conversation, id);

  await signOut();
  exchange.sendText("Still here");
  await eventually(() => expect(visibleSnackbar.state?.message).toBe(lookup("session_ended")));
  await signIn("maria@zarnel.test");
  exchange.sendAgain(exchange.state[0] as Message);
  await eventually(() => expect(arrived()).toEqual(["Still here"]));

  await signOut();
  exchange.sendText("Mine");
  await signIn("nikos@zarnel.test");
  exchange.sendAgain(exchange.state[0] as Message);
  expect(exchanges.of(conversation, session.state.getUser.id).state).toEqual([]);
  await signIn("maria@zarnel.test");
  expect(arrived()).toEqual(["Still here"]);
  session.close();
});

it.each([
  [
    "the phone was offline",
    () => {
      for (const isOnline of [false, true]) online.next(isOnline);
    },
  ],
  ["nothing could be heard", () => services.pusher.connect(token)],
])("finds what was said while %s, and that the other person has left", async (_, comeBack) => {
  hears("Hello");
  await open();
  await eventually(() => expect(here.state.conversationChannel).toBeDefined());
  services.pusher.disconnect();
  await areAnswered();
  for (let index = 1; index <= 30; index++) hears(`${index}`);
  leave(marketplace.world, there, other);
  comeBack();
  await eventually(() => expect([texts()[0], here.state.isTerminated]).toEqual(["30", true]));
});

it("finds its way back to what was said while it was away", async () => {
  for (let index = 1; index <= 30; index++) hears(`${index}`);
  await open();
  here.add(new FetchPastMessages());
  await eventually(() => expect(texts()).toHaveLength(30));
  expect(here.state.notices.map(({ type }) => type)).toEqual([
    "greeting_message",
    "transaction_safety_notice",
    "beginning_of_conversation",
  ]);
  services.pusher.disconnect();
  for (let index = 31; index <= 80; index++) hears(`${index}`);
  here.add(new ConversationInitialized());
  await eventually(() => expect(texts()[0]).toBe("80"));
  while (!here.state.hasReachedMax) {
    here.add(new FetchPastMessages());
    await eventually(() => expect(here.state.isLoadingPast).toBe(false));
  }
  expect(texts()).toEqual(Array.from({ length: 80 }, (_, index) => `${80 - index}`));
});

it("asks for thirty messages that come at once with one request after the other", async () => {
  hears("0");
  asked.length = 0;
  await open();
  // The second one is sent when the channel is open.
  await eventually(() => expect(asked).toHaveLength(2));
  await areAnswered();
  mostTogether = 0;
  for (let index = 1; index <= 30; index++) hears(`${index}`);
  await eventually(() => expect(texts()).toHaveLength(31));
  await areAnswered();
  expect(mostTogether).toBe(1);
});
