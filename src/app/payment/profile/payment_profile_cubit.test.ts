import { expect, it } from "vitest";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import {
  PaymentProfileCubit,
  PaymentProfileFailure,
  PaymentProfileLoading,
  PaymentProfileNotFoundFailure,
  PaymentProfileSuccess,
} from "./payment_profile_cubit";

const marketplace = await startTestMarketplace();
const { repository } = startTestServices();

async function stateFor(name: string): Promise<unknown> {
  await signInAs(name);
  const cubit = new PaymentProfileCubit(repository);
  await expect.poll(() => cubit.state).not.toBeInstanceOf(PaymentProfileLoading);
  return cubit.state;
}

it("tells a missing profile from a failure", async () => {
  expect(await stateFor("eleni")).toBeInstanceOf(PaymentProfileNotFoundFailure);

  const found = await stateFor("maria");
  expect(found).toBeInstanceOf(PaymentProfileSuccess);
  const { paymentProfile } = found as PaymentProfileSuccess;
  expect(paymentProfile.formattedBirthday).toBe("21/04/1988");
  expect(paymentProfile.toJson()).toMatchObject({ birthday: "1988-04-21" });

  marketplace.world.fail({ path: "/payments/profile", status: 500, message: "Try later" });
  expect(await stateFor("maria")).toEqual(new PaymentProfileFailure("Try later"));
});
