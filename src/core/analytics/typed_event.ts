import { asJson, type Field, type Json } from "@/packages/record/field";
import { FormatException } from "@/packages/record/format_exception";
import { custom, int, list, real, text } from "@/packages/record/kinds";
import { readFields } from "@/packages/record/record";

type Parameters = Readonly<Record<string, unknown>>;
type Fields = Readonly<Record<string, Field<unknown, boolean>>>;

/** Reads a number or the text of one. */
export function readDecimal(value: unknown): number {
  const number = String(value).trim() === "" ? Number.NaN : Number(value);
  if (Number.isFinite(number)) return number;
  throw new FormatException(`expected a number, found ${value}`);
}

/** The server writes "12.50". */
const decimal = () => custom((value) => readDecimal(text().kind.read(value)));

/** A whole number comes as text. Where it is none, `otherwise` counts. */
const count = (otherwise?: number) =>
  custom((value) => {
    const written = text().kind.read(value);
    return /^\s*[+-]?\d+\s*$/.test(written) ? Number(written) : otherwise;
  });

const required = (...names: string[]): Fields =>
  Object.fromEntries(names.map((name) => [name, text()]));
const optional = (...names: string[]): Fields =>
  Object.fromEntries(names.map((name) => [name, text().opt()]));

const item: Fields = {
  ...optional("item_id", "item_name", "item_category"),
  price: custom(readDecimal),
};

const items = list(custom((each) => present(item, asJson(each))));
const price = { ...optional("currency"), value: decimal().opt() };
const view = { ...optional("currency"), value: real().opt(), items };
const order = {
  ...price,
  ...optional("coupon", "affiliation", "transaction_id"),
  tax: decimal(),
  shipping: decimal(),
  items,
};
const itemList = { ...optional("item_list_id", "item_list_name"), items };
const promotion = {
  ...optional("creative_name", "creative_slot", "location_id", "promotion_id", "promotion_name"),
  items,
};

/** The service's own names tell what it knows of each event. `key` is the server's name where that differs. */
const events: Readonly<Record<string, Fields>> = {
  purchase: order,
  refund: order,
  view_item: { ...view, currency: text().or("EUR") },
  add_payment_info: { ...price, ...optional("coupon", "payment_type"), items },
  add_shipping_info: { ...price, ...optional("coupon", "shipping_tier"), items },
  add_to_cart: { ...price, items },
  add_to_wishlist: { ...price, items },
  begin_checkout: { ...price, ...optional("coupon"), items },
  remove_from_cart: view,
  view_cart: view,
  select_item: itemList,
  view_item_list: itemList,
  select_promotion: promotion,
  view_promotion: promotion,
  ad_impression: {
    ...price,
    ...optional("ad_platform", "ad_source", "ad_format", "ad_unit_name"),
  },
  app_open: {},
  campaign_details: {
    ...required("source", "medium", "campaign"),
    ...optional("term", "content"),
    aclid: text().key("acl_id").opt(),
    cp1: text().key("cp_1").opt(),
  },
  earn_virtual_currency: { ...required("virtual_currency_name"), value: real() },
  spend_virtual_currency: { ...required("item_name", "virtual_currency_name"), value: real() },
  generate_lead: price,
  join_group: required("group_id"),
  level_up: { level: count(0) },
  level_start: required("level_name"),
  level_end: { ...required("level_name"), success: count() },
  logPostScore: { score: int(), ...optional("character"), level: count() },
  set_checkout_option: { checkout_step: custom(readStep), ...required("checkout_option") },
  login: { method: text().key("login_method").opt() },
  sign_up: { method: text().key("sign_up_method") },
  screen_view: optional("screen_name", "screen_class"),
  search: required("search_term"),
  view_search_results: required("search_term"),
  select_content: required("content_type", "item_id"),
  share: required("content_type", "item_id", "method"),
  tutorial_begin: {},
  tutorial_complete: {},
  unlock_achievement: { achievement_id: text().key("id") },
};

function readStep(value: unknown): number {
  const step = count().kind.read(value);
  if (step !== undefined) return step;
  throw new FormatException(`expected a whole number, found ${value}`);
}

/**
 * An event about items as the measurement service wants it. It fails where something that the service
 * needs is missing; an event that the service has no rules for stays as it is.
 */
export function typedEvent(name: string, parameters: Parameters): [name: string, Parameters] {
  const fields = Object.hasOwn(events, name) ? events[name] : undefined;
  if (!fields) return [name, parameters];
  return [name === "logPostScore" ? "post_score" : name, present(fields, parameters)];
}

function present(fields: Fields, json: Json): Parameters {
  const values = Object.entries(readFields(fields, json));
  return Object.fromEntries(values.filter(([, value]) => value !== undefined));
}
