import { beforeEach, expect, it } from "vitest";
import { AppEnvironment } from "@/core/environment/app_environment";
import { keepStatesIn } from "@/packages/bloc/stored_state";
import type { Language } from "@/packages/localization/localization";
import { openTextStore } from "@/platform/preferences";
import { AppEnvironmentCubit } from "./app_environment_cubit";
import { RedirectionRouteData } from "./app_environment_state";

const store = openTextStore("environment test");
const key = "AppEnvironmentCubit";

beforeEach(() => {
  store.delete(key);
  keepStatesIn(store);
});

/** What the app is like right after a start. */
async function start(language: Language, { launches = 1, consent = undefined as unknown } = {}) {
  const consents = { getUserPrivacyConsent: () => consent };
  const cubit = new AppEnvironmentCubit(language, launches >= 4, consents);
  await cubit.getUsersPrivacyConsent();
  return cubit;
}

const summary = ({ state }: AppEnvironmentCubit) => [
  state.environment.envIdentifier,
  state.environment.locale,
  ...(["showCountryPicker", "showPrivacyConsent", "showPreferedLocale"] as const).filter(
    (flag) => state[flag],
  ),
];

it.each<[Language, string, string[]]>([
  ["el", "greece_production", ["showCountryPicker", "showPrivacyConsent"]],
  ["bg", "bulgaria_production", ["showCountryPicker", "showPrivacyConsent"]],
  ["en", "greece_production", ["showCountryPicker", "showPrivacyConsent", "showPreferedLocale"]],
])("begins a phone in %s on %s", async (language, site, questions) => {
  expect(summary(await start(language))).toEqual([site, language, ...questions]);
});

it("remembers the answers, and the page to go on with in the other country", async () => {
  const first = await start("en");
  const page = new RedirectionRouteData({
    redirectionRoute: "/buy_it_now",
    arguments: { adId: "7" },
  });
  first.changeEnvironment(new AppEnvironment("cyprus", "production", "el"), page);

  const second = await start("en", { consent: {} });
  expect(summary(second)).toEqual(["cyprus_production", "el", "showPreferedLocale"]);
  expect(second.state.redirectionRouteData).toEqual(page);

  second.changeLocaleToDeviceLocale();
  const third = await start("en", { consent: {} });
  expect(summary(third)).toEqual(["cyprus_production", "en"]);
  expect(third.state.redirectionRouteData).toBeUndefined();
});

it("stays where it is when the same country or language is chosen again", async () => {
  const cubit = await start("el");
  const { environment } = cubit.state;
  const page = new RedirectionRouteData({ redirectionRoute: "/sell", arguments: {} });
  cubit.changeEnvironment(environment.copyWith({ locale: "el" }), page);
  cubit.changeLocale("el");
  expect(summary(cubit)).toEqual(["greece_production", "el", "showPrivacyConsent"]);
  expect(cubit.state.redirectionRouteData).toBeUndefined();
  expect(cubit.state.environment).toBe(environment); // another one would build the app anew
});

it.each([
  ["an unknown site", { environment: { name: "atlantis_production", lang: "el" } }],
  ["an unknown language", { environment: { name: "cyprus_production", lang: "xx" } }],
  ["a missing answer", { showCountryPicker: undefined }],
])("starts anew after %s was stored", async (_, change) => {
  const answers = {
    showCountryPicker: false,
    showPrivacyConsent: false,
    showPreferedLocale: false,
  };
  const environment = { name: "cyprus_production", lang: "el" };
  await store.write(
    key,
    JSON.stringify({ environment, ...answers, redirectionRouteData: null, ...change }),
  );
  const [site] = summary(await start("bg", { launches: 9, consent: {} }));
  expect(site).toBe("bulgaria_production");
  expect(JSON.parse(store.read(key) ?? "").environment).toEqual({ name: site, lang: "bg" });
});
