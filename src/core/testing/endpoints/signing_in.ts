import { expect } from "vitest";
import type { Marketplace } from "../test_marketplace";
import type { EndpointTests } from "./endpoint_test";

const lastLink = ({ world }: Marketplace) => world.letters[0]?.link?.split("/").at(-1) ?? "";

export const signingIn: EndpointTests = {
  "signing in and up": async ({ repository, marketplace, signIn }) => {
    const known = await repository.gatewayRedirect("maria@zarnel.test");
    expect(known).toMatchObject({ userExists: true, user: { superSeller: true } });
    const { token = "" } = await repository.gatewayRedirect("new@zarnel.test");
    await repository.submitVerificationCode(token, "123456");
    await repository.resendConfirmationCode(token);
    await repository.register("New", token, "zarnel789", "123456");
    const { accessToken } = await repository.authenticate("zarnel789", "new@zarnel.test");
    await repository.persistToken(accessToken);
    expect((await repository.updateUserDetails("Newer")).place).toBeUndefined();
    expect((await repository.socialLogin("social@zarnel.test", "google")).accessToken).toBeTruthy();

    await repository.requestResetPassword("eleni@zarnel.test");
    await repository.resetPassword("eleni@zarnel.test", lastLink(marketplace), "zarnel000");
    await signIn("unconfirmed@zarnel.test");
    await repository.resendEmailConfirmation();
    await repository.activateEmailConfirmation("confirmed@zarnel.test");
    expect(await repository.confirmAccount("zarnel123", lastLink(marketplace))).toBeUndefined();
    expect((await repository.getUserRecord()).requiresConfirmation).toBe(false);

    expect(await repository.hasToken()).toBe(true);
    await repository.logout();
    await repository.deleteToken();
    expect(await repository.getToken()).toBeUndefined();
  },

  "proving who one is": async ({ repository, signIn }) => {
    await repository.startSAA();
    await repository.saaAuthorize("checksum", "123456");
    await signIn("nikos@zarnel.test");
    await repository.sendEmailVerificationCode();
    await repository.verifyEmail("123456");
    await repository.sendSMSCode(undefined, "GR", "6912345678");
    await repository.verifyPhone(undefined, "123456", "GR", "6912345678", "123456");
    expect((await repository.getUserRecord()).isTwoFactorAuthSetup).toBe(true);

    await signIn("eleni@zarnel.test");
    await repository.getSMSVerificationCode(undefined, "GR", "6912345679");
    await repository.checkSMSVerificationCode("GR", "6912345679", "123456");
    await repository.setUserStatusToSeller();
    const { phoneNumber, isSeller } = await repository.getUserRecord();
    expect(phoneNumber).toBe("+306912345679");
    expect(isSeller).toBe(true);
  },
};
