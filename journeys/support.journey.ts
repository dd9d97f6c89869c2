import { chooseFile } from "./support/choose_file.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { rememberSession } from "./support/remembered_session.ts";

test("a visitor writes to customer support: what was typed stays until the message is taken", async ({
  page,
}) => {
  await page.goto("/navigation");
  await page.getByText("Customer support").click();
  const send = page.getByRole("button", { name: "Send" });
  await expect(send).toBeDisabled();
  await page.getByRole("textbox", { name: "Name" }).fill("Anna");
  await page.getByRole("textbox", { name: "Email" }).fill("anna@zarnel.test");
  const message = page.getByRole("textbox", { name: "Message" });
  await message.fill("Where is my parcel?");

  await chooseFile(page.getByRole("button", { name: "Add a photo" }), "assets/app/icon.png");
  await expect(page.getByRole("button", { name: "Add a photo" })).toBeDisabled();
  await page.getByRole("img").last().click();
  const whole = page.getByRole("dialog").locator("img");
  await expect.poll(async () => (await whole.boundingBox())?.width).toBeGreaterThan(350);
  await whole.click();
  await expect(page.getByRole("dialog")).toHaveCount(0);

  const passCaptcha = async () => {
    const sheet = page.getByRole("dialog", { name: "Are you a robot?" });
    await sheet.getByRole("button", { name: "Close" }).click({ trial: true });
    await sheet.frameLocator("iframe").getByRole("button").click();
  };
  const refusal = { success: false, message: "Please try again later" };
  await page.route("**/contact-form", (route) => route.fulfill({ json: refusal }), { times: 1 });
  await send.click();
  await passCaptcha();
  await expect(page.getByText("Please try again later")).toBeVisible();
  await expect(message).toHaveValue("Where is my parcel?");
  await expect(send).toBeFocused();

  await send.click();
  await passCaptcha();
  await expect(page.getByText("Thank you! We got your message")).toBeVisible();
  await expect(message).toBeHidden();
});

test("the contact form's address knows who is signed in, and a photo that can't be read is told", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto("/contact_form_page");
  await expect(page.getByRole("textbox", { name: "Email" })).toHaveValue("maria@zarnel.test");
  await chooseFile(page.getByRole("button", { name: "Add a photo" }), {
    name: "a.jpg",
    mimeType: "image/jpeg",
    buffer: Buffer.from("no photo"),
  });
  await expect(page.getByRole("alert")).toContainText("This photo can't be opened");
});

test("a listing is reported for a reason", async ({ page }) => {
  await rememberSession(page, "eleni@zarnel.test");
  await page.goto(`/report_ad/${known.motorcycle}`);
  await page.getByRole("button", { name: "Submit" }).click();
  await expect(page.getByText("This field is required").first()).toBeVisible();
  await page.getByRole("combobox").click();
  await page.getByRole("option").first().click();
  await page.getByRole("textbox").fill("The pictures show something else.");
  await page.getByRole("button", { name: "Submit" }).click();
  await expect(page.getByText("Thank you! We will look into it.")).toBeVisible();
});
