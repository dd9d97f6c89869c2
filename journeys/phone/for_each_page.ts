import { fork } from "node:child_process";
import { availableParallelism } from "node:os";
import { join } from "node:path";
import config from "../../playwright.config.ts";

/** The phones are where the browsers are. */
const env = { ...process.env, TZ: config.use?.timezoneId };

/** Runs a script of this folder for each page, as many at a time as the machine carries. Answers where it failed. */
export async function forEachPage(pages: string[], script: string, ...details: string[]) {
  const run = (page: string) =>
    new Promise<boolean>((resolve) => {
      const child = fork(join(import.meta.dirname, script), [page, ...details], { env });
      child.on("exit", (code) => resolve(code === 0));
    });
  const failed: string[] = [];
  const queue = pages.values();
  const work = async () => {
    for (const page of queue) if (!(await run(page))) failed.push(page);
  };
  await Promise.all(Array.from({ length: Math.ceil(availableParallelism() / 2) }, work));
  return failed;
}
