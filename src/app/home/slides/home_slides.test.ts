import { expect, it } from "vitest";
import { AppConfigurationState } from "@/app/configuration/app_configuration_bloc";
import { AppConfiguration } from "@/core/data/models/app_configuration";
import { AppEnvironment } from "@/core/environment/app_environment";
import { replaceServices, type Services } from "@/core/locator";
import { homeSlides } from "./home_slides";

const fixed = [
  "Buy and sell second-hand",
  "Safe deals via Zarnel",
  "Fashion is trending now",
  "We are here to help",
];

const greece = AppEnvironment.fromIdentifier("greece_production", "en");
replaceServices({ environment: greece } as Services);

const campaign = (type: string, name = type, ends_at = "2026-03-31T12:00:00Z") => ({
  type,
  name,
  starts_at: "2026-03-01T12:00:00Z",
  ends_at,
});
const slide = (title: string, position: number, countries = ["GR"]) => ({
  title,
  position,
  countries,
  color: "#FFFFFF",
  image: "https://pictures.test/a.svg",
  link: { target: "https://zarnel.test/categories/710", text: "Go" },
});

it.each([
  { name: "nothing is going on", given: {}, titles: fixed },
  {
    name: "campaigns come first, in an order of their own",
    given: {
      discount_campaigns: [
        campaign("escrow_lottery", "spring", "2026-04-30T12:00:00Z"),
        campaign("one_euro_box_now_cy_l2l"),
        campaign("free_box_now_l2l"),
        campaign("one_euro_box_now_l2l", "box-now-1-eur-sep-2023"),
      ],
    },
    titles: [
      "September deal: BOX NOW delivery for €1",
      "Free BOX NOW delivery until 31/03",
      "Buy or sell via Zarnel by 30/04 and win",
      ...fixed,
    ],
  },
  {
    name: "a campaign that the app has no picture for is left out",
    given: { discount_campaigns: [campaign("one_euro_box_now_l2l", "constructor")] },
    titles: fixed,
  },
  {
    name: "the server's slides stand where it wants them, counted as the list is by then",
    given: {
      home_slides: [slide("a", 0), slide("b", 0), slide("c", 2, ["CY"]), slide("z", 99)],
    },
    titles: ["b", "a", ...fixed, "z"],
  },
])("$name", ({ given, titles }) => {
  const configuration = AppConfiguration.fromJson({
    minimumVersion: "1.0.0",
    deprecatedVersions: [],
    mangopayClientId: "",
    googleOneTap: false,
    ...given,
  });
  const state = new AppConfigurationState().copyWith({ configuration, isLoading: false });
  expect(homeSlides(state, greece).map((each) => each.title)).toEqual(titles);
});
