import { type ChildProcess, fork } from "node:child_process";
import { availableParallelism } from "node:os";
import { join } from "node:path";
import config from "../../playwright.config.ts";

/** The phones are where the browsers are. */
const env = { ...process.env, TZ: config.use?.timezoneId };

/**
 * Has a script of this folder take all pages, in as many processes as the machine has cores. Gives the pages where it
 * failed. Each process takes one page after the other, since it is a while until it has read the app.
 */
export async function forEachPage(
  pages: readonly string[],
  script: string,
  details: readonly string[],
): Promise<string[]> {
  const failed: string[] = [];
  const queue = pages.values();
  const work = async () => {
    let helper: ChildProcess | undefined;
    for (const page of queue) {
      if (!helper?.connected) helper = fork(join(import.meta.dirname, script), details, { env });
      if (!(await take(page, helper))) failed.push(page);
    }
    if (helper?.connected) helper.disconnect(); // It may have ended with its last page.
  };
  await Promise.all(Array.from({ length: availableParallelism() }, work));
  return failed;
}

/** A process that ends has failed. */
const take = (page: string, helper: ChildProcess) =>
  new Promise<boolean>((resolve) => {
    const answer = (isDone: unknown) => {
      helper.off("message", answer).off("disconnect", answer);
      resolve(isDone === true);
    };
    helper.on("message", answer).on("disconnect", answer);
    helper.send(page);
  });

/** For the script: does this with each page that it is given, and says whether that went well. */
export function takePages(use: (page: string) => Promise<boolean>): void {
  process.on("message", async (page: string) => process.send?.(await use(page)));
  process.on("disconnect", () => process.exit());
}
