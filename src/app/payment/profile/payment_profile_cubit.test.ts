import { afterAll, beforeAll, expect, it, vi } from "vitest";
import type { Services } from "@/core/locator";
import { createTestServices, startTestMarketplace } from "@/core/testing/test_marketplace";
import type { Marketplace } from "../../../../marketplace/server";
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
  vi.spyOn(console, "error").mockReturnValue(); // The server's failure is wanted here.
  marketplace = await startTestMarketplace();
  ({ repository } = createTestServices());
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

  marketplace.world.fail({ path: "/payments/profile", status: 500, message: "Try later" });
  expect(await stateFor("maria@zarnel.test")).toEqual(new PaymentProfileFailure("Try later"));
});
