import { buildWebApp } from "../../scripts/lib/web_app.mjs";

/** Journeys go through the app as its sources are now. */
export default async function buildApp(): Promise<void> {
  console.log("Building the app…");
  await buildWebApp();
}
