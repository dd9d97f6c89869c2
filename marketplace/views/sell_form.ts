/*
 * Builds the form with which a seller describes something in a category: price types, the
 * category's questions, parcel weights and the couriers of the request's site. showSellForm puts
 * it together, showQuestion turns each question into a field whose options depend on the answers
 * so far, and showWeights puts a cost on each weight. Weights, couriers and escrow all hang on the
 * category's canShip, so the three agree.
 */
import type { FastifyRequest } from "fastify";
import type { Text } from "../http/language.ts";
import { required } from "../http/refusal.ts";
import type { Category } from "../world/categories.ts";
import { couriers, shippingCost, weights } from "../world/couriers.ts";
import type { PriceType } from "../world/listings.ts";
import { between, optionsOf, type Question, questionsOf } from "../world/questions.ts";
import { showCourier, upToWeight } from "./courier.ts";
import { priceLabels } from "./listing_card.ts";

/** The API's numbers of the kinds of prices. */
export const priceTypes: Record<PriceType, number> = { fixed: 1, negotiable: 2, free: 3, ask: 4 };

type Answers = ReadonlyMap<string, readonly string[]>;

/** What a category asks of its sellers; options that hang on an answer are there once it is given. */
export function showSellForm(
  request: FastifyRequest,
  category: Category,
  answers: Answers = new Map(),
) {
  // Without shipping this list is empty, so no courier is offered and box_now_courier becomes null
  // by itself.
  const offered = category.canShip ? couriers[request.site.code] : [];
  const boxNow = offered.find(({ slug }) => slug.startsWith("box-now"));
  return {
    images: { required: category.id !== "1010" },
    price_type: {
      options: Object.entries(priceTypes).map(([type, value]) => {
        // The types "free" and "ask" carry no amount, so they allow neither bids nor escrow.
        const hasAmount = type === "fixed" || type === "negotiable";
        return {
          value,
          label: priceLabels[type as PriceType],
          allow_amount: hasAmount,
          allow_bids: hasAmount,
          require_bids: type === "negotiable",
          allow_escrow: hasAmount && category.canShip,
        };
      }),
    },
    metadata: questionsOf(category).map((question) => showQuestion(request, question, answers)),
    parcel_details: category.canShip ? [showWeights(request)] : [],
    available_couriers: offered.map(showCourier(request)),
    default_couriers: [],
    box_now_courier: boxNow ? showCourier(request)(boxNow) : null,
  };
}

const types = { single: "select", several: "checkbox_group", number: "number", text: "text" };

/**
 * A question with units becomes a number beside a select, whatever its kind. One that comes after
 * another gets an address for its options, where %7B and %7D are encoded braces around the other
 * question's key: after "brand" it ends in answer={brand}. A live search starts above 20 options,
 * so 21 have it and 20 don't.
 */
function showQuestion(request: FastifyRequest, question: Question, answers: Answers) {
  const { key, label, kind, units, after, isRequired, range, unit } = question;
  const options = optionsOf(question, answers);
  return {
    name: key,
    label: unit ? inUnit(label, unit) : label,
    type: units ? "number_with_select" : types[kind],
    options,
    live_search: options.length > 20 ? { style: "default" } : null,
    unit: units ? { name: units.key, label: null, options: units.options } : null,
    data_source: after
      ? {
          url: `${request.base}/api/questions/${key}/options?answer=%7B${after.key}%7D`,
          params: [after.key],
        }
      : null,
    rules: [
      ...(isRequired ? [{ type: "required", message: required }] : []),
      ...(range
        ? [{ type: "number", message: between(range), range: { min: range[0], max: range[1] } }]
        : []),
    ],
    default_value: null,
  };
}

const inUnit = (label: Text, unit: string): Text => ({
  en: `${label.en} (${unit})`,
  el: `${label.el} (${unit})`,
  bg: `${label.bg} (${unit})`,
});

function showWeights(request: FastifyRequest) {
  // Sorting works in place, so it gets a copy and the shared courier table keeps its order.
  // Without couriers cheapest is undefined, and each weight then costs 0.
  const [cheapest] = [...couriers[request.site.code]].sort((a, b) => a.price - b.price);
  return {
    name: "weight",
    label: { en: "Weight of the parcel", el: "Βάρος δέματος", bg: "Тегло на пратката" },
    options: weights.map((weight) => ({
      value: weight,
      label: upToWeight(weight),
      cost: cheapest ? shippingCost(cheapest, weight) : 0,
      warning_message:
        weight < 20
          ? null
          : {
              en: "Not every courier takes a parcel this heavy.",
              el: "Δεν δέχονται όλες οι εταιρείες τόσο βαρύ δέμα.",
              bg: "Не всеки куриер приема толкова тежка пратка.",
            },
    })),
  };
}
