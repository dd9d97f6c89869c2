import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { createServices } from "@/core/create_services";
import { UserRepository } from "@/core/data/user_repository";
import { AppEnvironment } from "@/core/environment/app_environment";
import type { Services } from "@/core/locator";
import { settings } from "@/core/settings";
import { ZLogger } from "@/packages/zlogger/zlogger";
import { type Marketplace, startMarketplace } from "../../../../marketplace/server";
import {
  PaymentProfileCubit,
  PaymentProfileFailure,
  PaymentProfileLoading,
  PaymentProfileNotFoundFailure,
  PaymentProfileSuccess,
} from "./payment_profile_cubit";

let marketplace: Marketplace;
let repository: Services["repository"];

beforeAll(async () => {
  vi.spyOn(console, "error").mockReturnValue(); // the server's failure is wanted
  marketplace = await startMarketplace();
  settings.sites.greece = `${marketplace.url}/sites/gr`;
  const environment = new AppEnvironment("greece", "production", "en");
  ({ repository } = createServices(environment, new ZLogger([]), new UserRepository()));
});

afterAll(() => marketplace.close());

async function stateFor(email: string): Promise<unknown> {
  const { accessToken } = await repository.authenticate("zarnel123", email);
  await repository.persistToken(accessToken);
  const cubit = new PaymentProfileCubit(repository);
  await expect.poll(() => cubit.state).not.toBeInstanceOf(PaymentProfileLoading);
  return cubit.state;
}

it("tells a missing profile from a failure", async () => {
  expect(await stateFor("eleni@zarnel.test")).toBeInstanceOf(PaymentProfileNotFoundFailure);

  const found = await stateFor("maria@zarnel.test");
  expect(found).toBeInstanceOf(PaymentProfileSuccess);
  const { paymentProfile } = found as PaymentProfileSuccess;
  expect(paymentProfile.formattedBirthday).toBe("21/04/1988");
  expect(paymentProfile.toJson()).toMatchObject({ birthday: "1988-04-21" });

  await fetch(`${marketplace.url}/_control/fault`, {
    method: "POST",
    headers: { "content-type": "application/json" },
    body: JSON.stringify({ path: "/payments/profile", status: 500, message: "Try later" }),
  });
  expect(await stateFor("maria@zarnel.test")).toEqual(new PaymentProfileFailure("Try later"));
});
