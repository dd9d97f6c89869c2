import { int, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

export class Country extends record({
  id: int().opt(),
  name: text().opt(),
  alpha2: text().opt(),
  alpha3: text().opt(),
}) {}
