import type { Browser, Page } from "@playwright/test";
import { answerFirstQuestions } from "./first_questions.ts";
import { rememberSession } from "./remembered_session.ts";

/** Somebody else, on a phone of his own. */
export async function secondPerson(
  browser: Browser,
  baseURL: string | undefined,
  email: string,
): Promise<Page> {
  const viewport = { width: 412, height: 915 };
  const context = await browser.newContext({ baseURL, viewport, hasTouch: true, isMobile: true });
  const page = await context.newPage();
  await answerFirstQuestions(page);
  await rememberSession(page, email);
  return page;
}
