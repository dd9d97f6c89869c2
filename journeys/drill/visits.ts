import { readdirSync } from "node:fs";
import { join } from "node:path";
import type { Visit } from "./visit.ts";

/** What people do on each page, as the "*.drill.ts" files tell. */
export async function readVisits(): Promise<Visit[]> {
  const folder = join(import.meta.dirname, "..");
  const files = readdirSync(folder).filter((name) => name.endsWith(".drill.ts"));
  const features = await Promise.all(files.map((file) => import(join(folder, file))));
  return features.flatMap(({ visits }) => visits);
}

export async function readVisit(page: string): Promise<Visit> {
  const visit = (await readVisits()).find((each) => each.page === page);
  if (!visit) throw new Error(`No page is called "${page}".`);
  return visit;
}
