import type { SellStepperState } from "./sell_stepper_state";

const fieldsOfSteps: readonly (readonly string[])[] = [
  ["title", "search"],
  ["category"],
  ["description"],
  ["price", "price_type", "bids"],
  ["place_id", "shipments", "weight"],
];

/** The first step with something that the server refused; undefined when no field is to blame. */
export function refusedStep({
  refusals,
  imagesError,
  product: { productCategoryAttributes: form },
}: SellStepperState): number | undefined {
  if (imagesError.length > 0) return 0;
  const asked = form?.attributes.map(({ name }) => name) ?? [];
  const isRefused = (field: string) => refusals[field] !== undefined;
  const step = fieldsOfSteps.findIndex(
    (fields, index) => fields.some(isRefused) || (index === 2 && asked.some(isRefused)),
  );
  return step === -1 ? undefined : step;
}
