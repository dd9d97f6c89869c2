import type { Text } from "../http/language.ts";
import { type Attribute, attributesOf, type Option, toldByTitle } from "./attributes.ts";
import type { Dice } from "./beginning/dice.ts";
import { carQuestions } from "./car_questions.ts";
import type { Category } from "./categories.ts";
import { option, same, text, yesOrNo } from "./wording.ts";

/** What the sell form of a category asks. Listings can be filtered only by some of it. */
export interface Question extends Omit<Attribute, "kind" | "categoryIds"> {
  kind: Attribute["kind"] | "text";
  isRequired?: boolean;
  /** The range of a number, both ends included. */
  range?: [least: number, most: number];
  /** Such a number mostly lies in this range. */
  usual?: [least: number, most: number];
  /** A number is counted in one of these, which is an answer of its own. */
  units?: { key: string; options: Option[] };
  /** The options hang on the answer to another question. */
  after?: { key: string; optionsFor(answer: string): Option[] };
}

/** These are demands beyond what attributes know of the same questions. */
const demands: Record<string, Partial<Question>> = {
  condition: { isRequired: true },
  size: { isRequired: true },
  shoe_size: { isRequired: true },
  year: { isRequired: true, range: [1900, new Date().getFullYear()], usual: [2005, 2020] },
  area: { isRequired: true, range: [1, 1_000_000], usual: [40, 140] },
};

/** These are asked only when selling, by the category with which they begin. */
const further: Record<string, Question[]> = {
  110: carQuestions,
  311: [
    {
      key: "storage",
      label: text("Storage", "Αποθηκευτικός χώρος", "Памет"),
      kind: "single",
      options: ["32 GB", "64 GB", "128 GB", "256 GB", "512 GB"].map(same),
      inTitle: /\b(\d+ GB)\b/,
      usually: "32-gb",
      isRequired: true,
    },
    {
      key: "comes_with",
      label: text("Comes with", "Μαζί με", "Комплект с"),
      kind: "several",
      options: [
        option("box", "Box", "Κουτί", "Кутия"),
        option("charger", "Charger", "Φορτιστή", "Зарядно"),
        option("receipt", "Receipt", "Απόδειξη", "Касова бележка"),
      ],
    },
  ],
  500: [
    { key: "material", label: text("Material", "Υλικό", "Материал"), kind: "text", options: [] },
  ],
  710: [
    {
      key: "frame_size",
      label: text("Frame size in cm", "Μέγεθος σκελετού σε εκ.", "Размер на рамката в см"),
      kind: "number",
      options: [],
      range: [20, 80],
    },
  ],
  820: [
    {
      key: "author",
      label: text("Author", "Συγγραφέας", "Автор"),
      kind: "text",
      options: [],
      isRequired: true,
    },
  ],
  910: [
    {
      key: "bedrooms",
      label: text("Bedrooms", "Υπνοδωμάτια", "Спални"),
      kind: "number",
      options: [],
      range: [0, 20],
      usual: [1, 2],
      isRequired: true,
    },
    {
      key: "furnished",
      label: text("Furnished", "Επιπλωμένο", "Обзаведен"),
      kind: "single",
      options: yesOrNo,
    },
  ],
  1010: [
    {
      key: "employment",
      label: text("Working hours", "Απασχόληση", "Заетост"),
      kind: "several",
      options: [
        option("full_time", "Full time", "Πλήρης", "Пълен работен ден"),
        option("part_time", "Part time", "Μερική", "Непълен работен ден"),
        option("seasonal", "Seasonal", "Εποχική", "Сезонна"),
      ],
      isRequired: true,
    },
  ],
  1110: [
    {
      key: "age_months",
      label: text("Age in months", "Ηλικία σε μήνες", "Възраст в месеци"),
      kind: "number",
      options: [],
      range: [2, 300],
      usual: [2, 24],
      isRequired: true,
    },
    {
      key: "vaccinated",
      label: text("Vaccinated", "Εμβολιασμένο", "Ваксинирано"),
      kind: "single",
      options: yesOrNo,
      isRequired: true,
    },
  ],
};

export function questionsOf(category: Category): Question[] {
  const known = attributesOf(category).map((attribute) => ({
    ...attribute,
    ...demands[attribute.key],
  }));
  return [...known, ...category.lineage.flatMap(({ id }) => further[id] ?? [])];
}

/** Gives the options of a question, by what was answered to the others. */
export const optionsOf = (
  { options, after }: Question,
  answers: ReadonlyMap<string, readonly string[]>,
): Option[] => (after ? after.optionsFor(answers.get(after.key)?.[0] ?? "") : options);

export const between = ([least, most]: [number, number]): Text => ({
  en: `Enter a number from ${least} to ${most}`,
  el: `Συμπληρώστε έναν αριθμό από ${least} έως ${most}`,
  bg: `Въведете число от ${least} до ${most}`,
});

const authors = ["Anthi Rouva", "Lea Morn", "Petar Dolen"];

/** What a seller of a thing with this title says who leaves out nothing that he has to say. */
export function answerTheRest(
  category: Category,
  englishTitle: string,
  said: Map<string, string[]>,
  diceFor: (key: string) => Dice,
) {
  for (const question of questionsOf(category)) {
    const { key, kind, isRequired, usual = [1, 10] } = question;
    if (said.has(key) || !isRequired) continue;
    const options = optionsOf(question, said);
    const told = toldByTitle(question, englishTitle) ?? question.usually;
    const dice = diceFor(key);
    if (told) said.set(key, [told]);
    else if (options.length > 0) said.set(key, [dice.pick(options).value]);
    else said.set(key, [kind === "text" ? dice.pick(authors) : String(dice.between(...usual))]);
  }
  return said;
}
