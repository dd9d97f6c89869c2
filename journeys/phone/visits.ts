// Does on made-up phones what people do on each page: `tsx journeys/phone/visits.ts main.js search`.
// The second name may be left out, or be a part of the page's. What people do is told by the
// "*.drill.ts" files beside the journeys.
import { readVisits } from "../drill/visits.ts";
import { forEachPage } from "./for_each_page.ts";

const [bundle = "main.js", wanted = ""] = process.argv.slice(2);
const pages = (await readVisits()).map(({ page }) => page).filter((page) => page.includes(wanted));
const failed = await forEachPage(pages, "visitor.ts", [bundle]);
console.log([`${pages.length} pages used, ${failed.length} failed`, ...failed].join("\n"));
process.exitCode = failed.length > 0 ? 1 : 0;
