import { int, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** A country of the world, named in the user's language. */
export class Country extends record({
  id: int().opt(),
  name: text().opt(),
  alpha2: text().opt(),
  alpha3: text().opt(),
}) {}
