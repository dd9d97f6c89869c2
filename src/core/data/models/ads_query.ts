import { custom, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** The own listings were asked for with this. Without a keyword the server answers false. */
export class AdsQuery extends record({
  status: text().opt(),
  keyword: custom((keyword) => (keyword === false ? undefined : text().kind.read(keyword))).opt(),
}) {}
