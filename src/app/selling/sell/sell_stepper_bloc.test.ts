import { Subject } from "rxjs";
import { afterEach, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi } from "vitest";
import {
  AuthenticationAuthenticated,
  type AuthenticationState,
  AuthenticationUnauthenticated,
} from "@/app/session/authentication_state";
import { Asset } from "@/core/data/media/asset";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import type { DynamicAttribute } from "@/core/data/models/dynamic_attribute";
import { MeasurementOption } from "@/core/data/models/parcel";
import { eventually } from "@/core/testing/eventually";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { observeBlocs } from "@/packages/bloc/observer";
import { keepStatesIn } from "@/packages/bloc/stored_state";
import { fileSize, writeTemporaryFile } from "@/platform/files";
import type { Person } from "../../../../marketplace/world/people";
import { RestorableSellFlowBloc } from "../restorable_sell_flow_bloc";
import { EscrowMethodOption } from "./delivery";
import { Publishing } from "./publishing";
import { refusedStep } from "./refused_step";
import { SellStepperBloc } from "./sell_stepper_bloc";
import {
  AddImage,
  DiscardDraft,
  GoToNextStep,
  GoToPreviousStep,
  GoToStep,
  RemoveImage,
  ReOrderImage,
  SaveDescription,
  SaveDynamicAttributes,
  SaveEscrowMethodOption,
  SavePrice,
  SaveProductCategory,
  SaveTitle,
  SaveTransactionType,
  SubmitProduct,
  ToggleCourier,
  UploadImageAgain,
} from "./sell_stepper_event";

const marketplace = await startTestMarketplace();
const services = startTestServices();
let user: AuthenticatedUser;
let bloc: SellStepperBloc;
const box = new Map<string, string>();

const until = (isSo: () => boolean) => eventually(() => expect(isSo()).toBe(true));
const photo = async (name = "photo.jpg") =>
  new Asset({ path: await writeTemporaryFile(name, new Uint8Array([0xff, 0xd8, 0xff, 0])) });

beforeAll(async () => {
  observeBlocs({});
  keepStatesIn({
    read: (key) => box.get(key),
    write: (key, value) => void box.set(key, value),
    delete: (key) => void box.delete(key),
  });
  await signInAs("nikos");
  user = await services.repository.getUserRecord();
});
afterEach(() => closeForm());
beforeEach(() => {
  box.clear();
  marketplace.world.faults = [];
  openForm();
});

const closeForm = () => bloc?.isClosed || bloc?.close();

/** There is one form at a time: the one before would still write its draft a moment later. */
function openForm(adId?: string, taken: readonly Asset[] = []): void {
  closeForm();
  const lostImages = async () => taken.map(({ path }) => path);
  bloc = new SellStepperBloc(user, adId, { lostImages });
}

/** The system ends the app, which closes nothing, and it starts again. */
async function killAndRestart(...next: Parameters<typeof openForm>): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve, 250));
  const left = new Map(box);
  const files = vi.spyOn(Asset.prototype, "delete").mockResolvedValue();
  bloc.close();
  files.mockRestore();
  for (const [key, value] of left) box.set(key, value);
  openForm(...next);
}

const answers: Readonly<Record<string, string>> = { condition: "good", author: "Maria Kalli" };
const answered = (attribute: DynamicAttribute) =>
  attribute.copyWith({ selectedValue: answers[attribute.name] });

/** What somebody does on each step to sell a book. */
const steps = [
  async (title: string) => {
    bloc.add(new SaveTitle(title));
    // Going on waits for the photo.
    bloc.add(new AddImage([await photo()]));
  },
  () => until(() => bloc.state.isCurrentStepComplete),
  () => {
    const { attributes = [] } = bloc.state.product.productCategoryAttributes ?? {};
    bloc.add(new SaveDynamicAttributes(attributes.map(answered)));
    bloc.add(new SaveDescription("Read once."));
  },
  () => bloc.add(new SavePrice("1.234,50")),
  () => {
    const weight = new MeasurementOption({ value: 2, label: "" });
    bloc.add(new SaveEscrowMethodOption(EscrowMethodOption.everywhere, weight));
  },
];

async function write(title: string, afterStep: () => unknown = () => {}): Promise<void> {
  for (const [index, step] of steps.entries()) {
    await step(title);
    await afterStep();
    if (index === steps.length - 1) return;
    bloc.add(new GoToNextStep());
    await until(() => bloc.state.currentStep === index + 1);
    await afterStep();
  }
}

const published = (title: string) => {
  const nikos = marketplace.world.people.withEmail("nikos@zarnel.test") as Person;
  return marketplace.world.listings.publishedBy(nikos).filter((each) => each.title.text === title);
};
const submit = async () => {
  bloc.add(new SubmitProduct());
  await until(() => !bloc.state.continueButtonLoading);
};

it("keeps the draft when the app is killed, at every step and after every photo", async () => {
  await write("A crime novel", killAndRestart);
  bloc.add(new AddImage([await photo(), await photo()]));
  await killAndRestart();
  await until(() => !bloc.state.areImagesUploading);
  const isSent = submit();
  bloc.add(new GoToPreviousStep());
  expect(bloc.state.currentStep).toBe(4);
  await isSent;
  const [listing] = published("A crime novel");
  expect(listing).toMatchObject({ price: { amount: 1234.5 }, canMail: true, weight: 2 });
  expect(listing?.photos).toHaveLength(3);
  expect([...box.keys()]).toEqual([]);
});

it("makes one listing when the form is closed while it is being sent, and opened again", async () => {
  await write("A cookery book");
  marketplace.world.fail({ path: "/items", method: "POST", lateness: 2_000 });
  bloc.add(new SubmitProduct());
  openForm();
  bloc.add(new SaveDescription("Read twice."));
  await until(() => published("A cookery book").length > 0);
  await submit();
  expect(bloc.state.submitResponse.isSubmitted).toBe(true);
  expect(published("A cookery book").map(({ description }) => description.text)).toEqual([
    "Read twice.",
  ]);
});

it("keeps the draft of the next listing when the one before arrives late", async () => {
  await write("A slow book");
  marketplace.world.fail({ path: "/items", method: "POST", lateness: 1_000 });
  const sending = vi.spyOn(Publishing.prototype, "send");
  bloc.add(new SubmitProduct());
  openForm();
  bloc.add(new DiscardDraft());
  openForm();
  await write("The next book");
  await sending.mock.results[0]?.value;
  await killAndRestart();
  expect(bloc.state.product.title).toBe("The next book");
});

it("publishes what was changed after a try whose outcome nobody knew, and the app's end", async () => {
  await write("A history book");
  marketplace.world.fail({ path: "/items", method: "POST", answer: "half" });
  await submit();
  await killAndRestart();
  const path = `/items/${published("A history book")[0]?.id}`;
  marketplace.world.fail({ path: "/items", method: "POST", status: 429, message: "Too many" });
  marketplace.world.fail({ path: "/items", method: "POST", answer: "drop" });
  marketplace.world.fail({ path, method: "PUT", status: 422 });
  bloc.add(new SaveTitle("A book of legends"));
  bloc.add(new SavePrice("7"));
  for (const _again of [1, 2, 3, 4]) {
    await killAndRestart();
    await submit();
  }
  expect(bloc.state.submitResponse).toMatchObject({ isSubmitted: true, isPublished: true });
  expect(published("A history book")).toEqual([]);
  expect(published("A book of legends").map(({ price }) => price.amount)).toEqual([7]);
});

it.each([
  ["a server that says nothing", 422, undefined],
  ["a firewall's page", 405, "<html>"],
])("publishes what was changed after %s has refused it", async (who, status, body) => {
  const send = globalThis.fetch;
  const answering = vi.spyOn(globalThis, "fetch").mockImplementation(async (url, init) => {
    const isRefused = String(init?.body).includes("A forbidden book");
    return isRefused ? new Response(body, { status }) : send(url, init);
  });
  onTestFinished(() => answering.mockRestore());
  await write("A forbidden book");
  await submit();
  const title = `Allowed by ${who}`;
  bloc.add(new SaveTitle(title));
  await submit();
  expect(published(title)).toHaveLength(1);
});

it("leads to the first refused field, which stays marked until it is edited", async () => {
  await write("A travel book");
  const errors = { price: ["Too much"], author: ["Who?"] };
  marketplace.world.fail({ path: "/items", method: "POST", status: 422, error: { errors } });
  await submit();
  expect(refusedStep(bloc.state)).toBe(2);
  const attributes = bloc.state.product.productCategoryAttributes?.attributes ?? [];
  const renamed = attributes.map((each) =>
    each.name === "author" ? each.copyWith({ selectedValue: "Anna" }) : each,
  );
  bloc.add(new SaveDynamicAttributes(renamed));
  expect(bloc.state.refusals).toEqual({ price: "Too much" });
  expect(refusedStep(bloc.state)).toBe(3);
});

it("asks for the category's form again when going on, if it couldn't be had", async () => {
  marketplace.world.fail({ path: "/items/create", status: 500, times: 9 });
  await steps[0]?.("A cheap book");
  bloc.add(new GoToNextStep());
  await until(() => bloc.state.currentStep === 1 && !bloc.state.isLoadingCategory);
  expect(bloc.state.isCurrentStepComplete).toBe(false);
  marketplace.world.faults = [];
  bloc.add(new GoToNextStep());
  // Whoever goes elsewhere meanwhile stays there.
  bloc.add(new GoToPreviousStep());
  await until(() => bloc.state.product.productCategoryAttributes !== undefined);
  expect(bloc.state.currentStep).toBe(0);
});

it("keeps the answers when the same category is chosen again", async () => {
  await write("A rare book");
  const { category, productCategoryAttributes } = bloc.state.product;
  if (category) bloc.add(new SaveProductCategory(category));
  expect(bloc.state.product.productCategoryAttributes).toBe(productCategoryAttributes);
});

it("knows how worn a thing is when its category changes, also if the new form fails at first", async () => {
  await write("A worn book");
  const [car] = await services.repository.getCategorySuggestionsTextImage("Family car", []);
  if (!car) throw new Error("There should be a category for cars");
  marketplace.world.fail({ path: "/items/create", status: 500, times: 9 });
  bloc.add(new SaveProductCategory(car));
  expect(bloc.state.currentStep).toBe(1);
  await until(() => !bloc.state.isLoadingCategory);
  marketplace.world.faults = [];
  bloc.add(new SaveProductCategory(car));
  await until(() => bloc.state.product.productCategoryAttributes !== undefined);
  const { attributes = [] } = bloc.state.product.productCategoryAttributes ?? {};
  expect(attributes.find(({ name }) => name === "condition")?.selectedValue).toBe("good");
});

it("lets nobody be trapped: back is always free, forward only over what is complete", async () => {
  await write("A picture book");
  const [cover] = bloc.state.product.images;
  if (cover) bloc.add(new RemoveImage(cover));
  for (const step of [3, 2, 1, 0]) {
    bloc.add(new GoToPreviousStep());
    expect(bloc.state.currentStep).toBe(step);
  }
  bloc.add(new GoToStep(1));
  expect(bloc.state.currentStep).toBe(0);
});

it("follows the kind of price with delivery, and remembers what was typed for each", async () => {
  await write("A school book");
  await killAndRestart();
  const [fixed, negotiable, free] = bloc.state.product.productCategoryAttributes?.priceTypes ?? [];
  const now = () => [bloc.state.product.canMail, bloc.state.product.price];
  bloc.add(new SaveTransactionType(negotiable?.label ?? ""));
  bloc.add(new SavePrice("5"));
  bloc.add(new SaveTransactionType(free?.label ?? ""));
  expect(now()).toEqual([false, "5"]);
  bloc.add(new SaveTransactionType(fixed?.label ?? ""));
  expect(now()).toEqual([true, "1.234,50"]);
});

it("sends a listing back as it was when nothing is changed", async () => {
  await write("An old book");
  await submit();
  const [listing] = published("An old book");
  const before = structuredClone({
    ...listing,
    category: undefined,
    place: undefined,
    seller: undefined,
  });
  openForm(listing?.id);
  await until(() => !bloc.state.isLoadingProduct);
  expect(bloc.state.isEditProductDirty).toBe(false);
  expect(bloc.state.escrowMethodOption).toBe("everywhere");
  bloc.add(new GoToStep(4));
  await submit();
  expect(bloc.state.submitResponse.isSubmitted).toBe(true);
  expect({
    ...published("An old book")[0],
    category: undefined,
    place: undefined,
    seller: undefined,
  }).toEqual(before);
});

it("begins with the usual couriers when a listing that was handed over is sent from now on, and keeps one", async () => {
  await write("A heavy book");
  await submit();
  const [listing] = published("A heavy book");
  Object.assign(listing ?? {}, { canMail: false, couriers: undefined });
  openForm(listing?.id);
  await until(() => !bloc.state.isLoadingProduct);
  await steps.at(-1)?.("A heavy book");
  const { couriers = [] } = bloc.state.product.productCategoryAttributes ?? {};
  const usual = couriers.filter(({ toggleInfo }) => toggleInfo?.enabledByDefault);
  expect(usual).not.toEqual([]);
  expect(bloc.state.product.enabledCourierOptions).toEqual(usual.map(({ slug }) => slug));
  for (const { slug } of usual) bloc.add(new ToggleCourier(slug));
  expect(bloc.state.product.enabledCourierOptions).toEqual([]);
  await submit();
  expect(published("A heavy book")[0]?.couriers).toEqual([couriers[0]?.slug]);
});

it("goes on with what was changed of a listing, but not when another one is opened", async () => {
  for (const title of ["A thin book", "A thick book"]) {
    openForm();
    await write(title);
    await submit();
  }
  const [thin, thick] = ["A thin book", "A thick book"].map((title) => published(title)[0]?.id);
  openForm(thin);
  await until(() => !bloc.state.isLoadingProduct);
  bloc.add(new SaveTitle("A thinner book"));
  await killAndRestart(thin);
  expect(bloc.state.product.title).toBe("A thinner book");
  await killAndRestart(thick);
  await until(() => bloc.state.product.title === "A thick book");
});

it("loads an untouched listing anew, and then adds the photo that was taken meanwhile", async () => {
  await write("A blue book");
  await submit();
  const [listing] = published("A blue book");
  openForm(listing?.id);
  await until(() => !bloc.state.isLoadingProduct);
  bloc.add(new SaveTitle("A blue book"));
  bloc.add(new GoToStep(4));
  Object.assign(listing ?? {}, { price: { type: "fixed", amount: 3 } });
  await killAndRestart(listing?.id, [await photo("taken.jpg")]);
  await until(() => bloc.state.product.images.length === 2 && !bloc.state.areImagesUploading);
  expect(bloc.state.product.price).toBe("3,00");
});

it("tells at its tile that a photo can't be read, and goes on with the others", async () => {
  bloc.add(new AddImage([new Asset({ path: "blob:nothing#/gone.jpg" }), await photo()]));
  await until(() => !bloc.state.areImagesUploading);
  expect(bloc.state.product.images.map(({ error }) => error)).toEqual([
    "photo_unreadable",
    undefined,
  ]);
  expect(bloc.state.product.images[0]?.isBad).toBe(true);
});

it("uploads a photo again that got lost on the way, and leaves it where it is", async () => {
  marketplace.world.fail({ path: "/media", answer: "drop" });
  bloc.add(new AddImage([await photo("cover.jpg")]));
  await until(() => !bloc.state.areImagesUploading);
  bloc.add(new AddImage([await photo()]));
  const [lost] = bloc.state.product.images;
  expect(lost).toMatchObject({ error: "no_network_error", isBad: false });
  if (lost) bloc.add(new UploadImageAgain(lost));
  await until(() => !bloc.state.areImagesUploading);
  const { images } = bloc.state.product;
  expect(images.map(({ image, token }) => token && image.name)).toEqual(["cover.jpg", "photo.jpg"]);
});

it("takes no more photos than a listing has, also of those that the system gives back", async () => {
  const photos = await Promise.all(Array.from({ length: 7 }, () => photo()));
  openForm(undefined, photos);
  bloc.add(new AddImage(photos));
  await until(() => bloc.state.product.images.length === 12);
  const [cover] = bloc.state.product.images;
  const place = () => bloc.state.product.images.findIndex(({ taskId }) => taskId === cover?.taskId);
  bloc.add(new ReOrderImage(0, 2));
  expect(place()).toBe(2);
  bloc.add(new ReOrderImage(2, 1));
  expect(place()).toBe(1);
});

const nobody = new AuthenticationUnauthenticated();
const another = () => new AuthenticationAuthenticated(user.copyWith({ id: "another" }));

describe.each(["open", "closed"])("What somebody is writing, the form %s,", (form) => {
  it.each([
    ["outlasts a session that ended", () => [nobody, new AuthenticationAuthenticated(user)], true],
    ['goes with "Log out"', () => [new AuthenticationUnauthenticated(true)], false],
    ["goes when somebody else signs in", () => [nobody, another()], false],
  ])("%s", async (_, changes, isKept) => {
    const stream = new Subject<AuthenticationState>();
    new RestorableSellFlowBloc({ state: new AuthenticationAuthenticated(user), stream });
    marketplace.world.fail({ path: "/media", delay: 5_000 });
    const picture = await photo();
    bloc.add(new SaveTitle("Mine"));
    bloc.add(new AddImage([picture]));
    if (form === "closed") bloc.close();
    for (const state of changes()) stream.next(state);
    openForm();
    expect(bloc.state.product.title).toBe(isKept ? "Mine" : undefined);
    marketplace.world.faults = [];
    await until(() => !bloc.state.areImagesUploading);
    expect(bloc.state.product.images.map(({ token }) => !!token)).toEqual(isKept ? [true] : []);
    const isThere = () => fileSize(picture.path).then(Boolean, () => false);
    await eventually(async () => expect(await isThere()).toBe(isKept));
  });
});

it("keeps a new listing apart from one that is edited meanwhile", async () => {
  await write("A small book");
  await submit();
  const [listing] = published("A small book");
  openForm();
  bloc.add(new SaveTitle("Mine"));
  openForm(listing?.id);
  await until(() => !bloc.state.isLoadingProduct);
  bloc.add(new SaveTitle("A smaller book"));
  openForm();
  expect(bloc.state.product.title).toBe("Mine");
  openForm(listing?.id);
  expect(bloc.state.product.title).toBe("A smaller book");
});
