import { expect, it } from "vitest";
import { startTestServices } from "@/core/testing/test_marketplace";
import { ApiResponseException, asResponseException } from "@/packages/zarnel_api/api_exception";
import { TwoFactorAuthenticationSetupCubit } from "./two_factor_authentication_setup_cubit";

startTestServices({ country: "bulgaria" });
const { request } = asResponseException(undefined);
const refusal = (error: object) => {
  const response = { status: 422, body: { error } } as ApiResponseException["response"];
  return new ApiResponseException({ request, response });
};
const lostConnection = new Error("offline");

/** Gets to the phone's step, after another code was asked for by e-mail. */
async function reachPhone() {
  const trouble: { error?: Error } = {};
  const texted: unknown[] = [];
  const answer = async () => {
    if (trouble.error) throw trouble.error;
    return undefined as never;
  };
  const cubit = new TwoFactorAuthenticationSetupCubit(undefined, {
    sendEmailVerificationCode: answer,
    verifyEmail: answer,
    sendSMSCode: (_, ...phone) => {
      texted.push(phone);
      return answer();
    },
    verifyPhone: answer,
  });
  cubit.updateEmailVerificationCode("123456");
  await cubit.sendEmailVerificationCode({ resendEmailCode: true });
  await cubit.verifyEmail();
  return { cubit, trouble, texted };
}

it("the code goes to a phone of the site's country", async () => {
  const { cubit, texted } = await reachPhone();
  await cubit.sendSMSCode();
  expect(texted).toEqual([["BG", ""]]);
});

it("a lost connection on the phone's step is told", async () => {
  const { cubit, trouble } = await reachPhone();
  trouble.error = lostConnection;
  await cubit.sendSMSCode();
  expect(cubit.state.isUnexpectedError).toBe(true);
});

it.each([
  {
    name: "a lost connection leaves the code as good as it was",
    error: lostConnection,
    state: {
      currentFlowStep: "pendingPhoneVerification",
      canSubmit: true,
      isUnexpectedError: true,
    },
  },
  {
    name: "a wrong code has to be changed",
    error: refusal({ code: "wrong_sms_code", message: "Wrong" }),
    state: {
      currentFlowStep: "pendingPhoneVerification",
      canSubmit: false,
      isUnexpectedError: false,
    },
  },
  {
    name: "a code by e-mail that has expired meanwhile is asked for anew",
    error: refusal({ code: "validation.failed", errors: { email_confirmation_code: ["Late"] } }),
    state: {
      currentFlowStep: "pendingEmailVerification",
      emailVerificationCode: "",
      isUnexpectedError: true,
    },
  },
])("$name", async ({ error, state }) => {
  const { cubit, trouble } = await reachPhone();
  await cubit.sendSMSCode();
  cubit.updateSMSVerificationCode("123456");
  trouble.error = error;
  await cubit.verifyPhone();
  expect(cubit.state).toMatchObject(state);
});
