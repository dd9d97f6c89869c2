/*
 * Checks that the description switches between the original and the translation with a single
 * request, and that it stays as written when no translation comes. Each cubit gets a bare object
 * with one mocked method in place of the located repository.
 */
import { expect, it, vi } from "vitest";
import { Translations } from "@/core/data/models/translation";
import { InternetConnectionFailure } from "@/packages/zarnel_api/api_exception";
import { TranslationCubit } from "./translation_cubit";

const english = Translations.fromJson({
  property: "description",
  original_language: "el",
  translation: { lang: "en", text: "Red bike" },
});

it("asks once, however often the translation is shown and hidden", async () => {
  const getProductTranslation = vi.fn().mockResolvedValue([english]);
  const cubit = new TranslationCubit("1", "Κόκκινο ποδήλατο", { getProductTranslation });
  // Both calls start before the first answer is there, so this covers overlapping calls, while the
  // later one covers showing the text again after it was hidden.
  await Promise.all([cubit.translateDescription(), cubit.translateDescription()]);
  expect(cubit.state.shownDescription).toBe("Red bike");
  cubit.clearTranslation();
  expect(cubit.state.shownDescription).toBe("Κόκκινο ποδήλατο");
  await cubit.translateDescription();
  expect(cubit.state.shownDescription).toBe("Red bike");
  expect(getProductTranslation).toHaveBeenCalledOnce();
});

// An empty answer and a rejected request must end alike: the original text is shown and isLoading
// is false again.
it.each([
  ["there is no translation", () => Promise.resolve([])],
  [
    "it can't be had",
    () => Promise.reject(new InternetConnectionFailure({ request: {} as never })),
  ],
])("stays with what the seller wrote when %s", async (_, getProductTranslation) => {
  const cubit = new TranslationCubit("1", "Κόκκινο ποδήλατο", { getProductTranslation });
  await cubit.translateDescription();
  expect(cubit.state).toMatchObject({ shownDescription: "Κόκκινο ποδήλατο", isLoading: false });
});
