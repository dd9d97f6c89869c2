import { text } from "@/packages/record/kinds";
import { GatewayRedirect, Login } from "../models/authentication";
import type { ApiParts } from "./api_parts";
import { done, member, nothing, whole } from "./read";

/** The services that vouch for who somebody is. */
export type SocialProvider = "facebook" | "google" | "live";

export const authenticationApi = ({ client, environment }: ApiParts) => {
  const credentials = () => {
    const { clientId, clientSecret } = environment.keys;
    return { client_id: clientId, client_secret: clientSecret };
  };

  return {
    gatewayRedirect: (email: string, captchaToken?: string) =>
      client
        .post("/auth/gateway", { body: { email, "g-recaptcha-response": captchaToken } })
        .then(whole(GatewayRedirect)),

    authenticate: (password: string, email: string) =>
      client
        .post("/auth/login", {
          body: { username: email, password, grant_type: "password", ...credentials() },
        })
        .then(whole(Login)),

    socialLogin: (accessToken: string, provider: SocialProvider) =>
      client
        .post("/auth/login", {
          body: { grant_type: "social", ...credentials(), access_token: accessToken, provider },
        })
        .then(whole(Login)),

    logout: (fcmToken?: string) =>
      client.post("/auth/logout", { body: { fcm_token: fcmToken } }).then(nothing),

    register: (name: string, token: string, password: string, confirmationCode: string) =>
      client
        .post("/auth/register/complete", {
          body: { name, token, password, confirmation_code: confirmationCode },
        })
        .then(nothing),

    submitVerificationCode: (token: string, code: string) =>
      client
        .post("/auth/register/confirm", { body: { token, confirmation_code: code } })
        .then(nothing),

    resendConfirmationCode: (token: string) =>
      client
        .post("/auth/register/confirm/resend", { body: { token } })
        .then(whole(GatewayRedirect)),

    requestResetPassword: (email: string) =>
      client.post("/auth/password/email", { body: { email } }).then(nothing),

    resetPassword: (email: string, token: string | undefined, password: string) =>
      client.post("/auth/password/reset", { body: { email, token, password } }).then(nothing),

    /** Gives the listing to open afterwards, if there is one. */
    confirmAccount: (password: string, token: string | undefined) =>
      client
        .post("/register/confirm", { body: { auth_token: token, ...(password && { password }) } })
        .then(member("ad_id", text().opt())),

    activateEmailConfirmation: (email: string) =>
      client.post("/register/resend", { body: { email } }).then(done),

    resendEmailConfirmation: () => client.post("/register/resend").then(done),

    startSAA: (appHash?: string) =>
      client.post("/me/saa/start", { body: { app_hash: appHash } }).then(done),

    /** Gives the token that allows the action once. */
    saaAuthorize: (actionChecksum: string, smsCode: string) =>
      client
        .post("/me/saa/authorize", {
          query: { sms_code: smsCode, action_checksum: actionChecksum },
        })
        .then(member("saa", text())),

    sendEmailVerificationCode: () => client.post("/me/2fa/setup/send-email-code").then(done),

    verifyEmail: (code: string) =>
      client
        .post("/me/2fa/setup/verify-email", { body: { email_confirmation_code: code } })
        .then(done),

    sendSMSCode: (appHash: string | undefined, phoneCountry: string, phone: string) =>
      client
        .post("/me/2fa/setup/send-sms-code", {
          body: { phone, phone_country: phoneCountry, app_hash: appHash },
        })
        .then(done),

    /** Gives the token that allows the action once, if an action asked for the set-up. */
    verifyPhone: (
      actionChecksum: string | undefined,
      emailCode: string,
      phoneCountry: string,
      phone: string,
      smsCode: string,
    ) =>
      client
        .post("/me/2fa/setup/verify-phone", {
          body: {
            email_confirmation_code: emailCode,
            phone,
            phone_country: phoneCountry,
            sms_code: smsCode,
            action_checksum: actionChecksum,
          },
        })
        .then(member("saa", text().opt())),

    getSMSVerificationCode: (appHash: string | undefined, phoneCountry: string, phone: string) =>
      client
        .post("/me/verification/send-sms", {
          body: { phone, phone_country: phoneCountry, app_hash: appHash },
        })
        .then(nothing),

    checkSMSVerificationCode: (phoneCountry: string, phone: string, smsCode: string) =>
      client
        .post("/me/verification/check-sms-code", {
          body: { phone, sms_code: smsCode, phone_country: phoneCountry },
        })
        .then(nothing),
  };
};
