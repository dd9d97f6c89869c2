import { expect, it } from "vitest";
import { PhoneNumber } from "@/packages/phone_number/phone_number";
import { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { ActivateSellerCubit } from "./activate_seller_cubit";

const refusal = (status: number, code: string) =>
  new ApiResponseException({
    request: {} as never,
    response: { status, body: { error: { code } } } as never,
  });

it.each([
  ["sent", async () => {}],
  ["refused as one too many", () => Promise.reject(refusal(429, "too_many"))],
])("a new code that is %s is asked for without the old one's error", async (_, sendAgain) => {
  let send = async () => {};
  const cubit = new ActivateSellerCubit(
    { inPhoneVerification: true },
    {
      getSMSVerificationCode: () => send(),
      checkSMSVerificationCode: () => Promise.reject(refusal(422, "sms_code_expired")),
      setUserStatusToSeller: async () => true,
    },
  );
  cubit.updatePhone(new PhoneNumber("GR", "6912345678"));
  await cubit.submitPhone();
  await cubit.submitVerificationCode();
  expect(cubit.state).toMatchObject({ status: "phoneRequired", error: { statusCode: 422 } });

  send = sendAgain;
  await cubit.submitPhone();
  expect(cubit.state).toMatchObject({ status: "phoneSubmitted", error: undefined });
});
