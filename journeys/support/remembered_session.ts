import type { Page } from "@playwright/test";

async function beginSession(page: Page, username: string): Promise<string> {
  const data = { username, password: "zarnel123", client_id: 1, client_secret: "any" };
  const answer = await page.request.post("/sites/gr/api/auth/login", { data });
  return (await answer.json()).access_token;
}

/** Requests that the journey sends beside the app carry this for the person. */
export const rightsOf = async (page: Page, email = "maria@zarnel.test") => ({
  authorization: `Bearer ${await beginSession(page, email)}`,
});

/** The device remembers a session of this person, as after signing in on its forms. */
export async function rememberSession(
  page: Page,
  email = "maria@zarnel.test",
): Promise<{ id: string }> {
  const token = await beginSession(page, email);
  const headers = { authorization: `Bearer ${token}` };
  const { user } = await (await page.request.get("/sites/gr/api/me", { headers })).json();
  const entries = { "secure/token": token, "personal/user_record": JSON.stringify(user) };
  await page.addInitScript((session) => {
    // This happens only once: what the app does with the session later is its own affair.
    if (sessionStorage.getItem("hasSession")) return;
    sessionStorage.setItem("hasSession", "true");
    for (const [key, value] of session) localStorage.setItem(key, value);
  }, Object.entries(entries));
  return user;
}

/** The server ends the session that the device remembers, which hears of it with its next request. */
export async function endSession(page: Page): Promise<void> {
  const token = await page.evaluate(() => localStorage.getItem("secure/token"));
  const headers = { authorization: `Bearer ${token}` };
  await page.request.post("/sites/gr/api/auth/logout", { headers });
}
