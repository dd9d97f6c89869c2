import { expect } from "vitest";
import type { EndpointTests } from "./endpoint_test";

export const account: EndpointTests = {
  "the account": async ({ repository, signIn, photo }) => {
    const user = await repository.getUserRecord();
    expect(user).toMatchObject({ email: "maria@zarnel.test", isTwoFactorAuthSetup: true });
    await repository.getUserIndicators();
    expect((await repository.paymentProfile()).kycStatus?.isValidated).toBe(true);
    expect(await repository.updateBio("Old radios")).toBe("Old radios");
    const { place } = await repository.updateUserDetails("Maria P.", user.place?.id);
    expect(place?.id).toBe(user.place?.id);
    expect(await repository.uploadAvatar(photo())).toMatch(/^http/);
    await repository.activateVacationMode("2099-08-01");
    expect((await repository.getUserRecord()).hasVacationModeOn).toBe(true);
    await repository.deactivateVacationMode();
    await repository.toggleGoodCauseSupporter(true);
    expect(await repository.getUserRecord()).toMatchObject({
      name: "Maria P.",
      isGoodCauseSupporter: true,
      hasVacationModeOn: false,
    });
    await repository.storeFcmToken("push");
    await repository.updatePassword("zarnel123", "zarnel456", "zarnel456");
    await signIn("eleni@zarnel.test");
    await repository.deleteAccount("zarnel123");
    await expect(repository.getUserRecord()).rejects.toThrow();
  },

  "the app as a whole": async ({ repository, photo }) => {
    const greece = { id: 300, alpha2: "GR", alpha3: "GRC" };
    for (const [language, name] of Object.entries({ el: "Ελλάδα", bg: "Гърция", de: "Greece" }))
      expect(await repository.fetchCountries(language)).toContainEqual(
        expect.objectContaining({ ...greece, name }),
      );
    const { homeSlides, minimumVersion } = await repository.getAppConfig();
    expect(homeSlides[0]?.countries).toContain("GR");
    expect(minimumVersion).toMatch(/^\d+\.\d+\.\d+$/);
    await repository.trackVisit("https://zarnel.example/items/1");
    const send = (message: string) =>
      repository.postFeedback("", "maria@zarnel.test", message, [photo()], "Maria");
    expect(await send("Hello")).toMatchObject({ success: true });
    expect(await send("")).toMatchObject({ success: false, message: expect.any(String) });
  },
};
