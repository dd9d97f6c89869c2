import { expect, it } from "vitest";
import { GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedIn } from "@/app/session/authentication_event";
import { FirebaseNotificationsBloc } from "@/app/session/firebase_notifications_bloc";
import { eventually } from "@/core/testing/eventually";
import { startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { ActiveAdsBloc } from "./active_ads_bloc";
import { DisabledAdsManagerBloc } from "./disabled_ads_manager_bloc";
import { GetAllAds, ManageAdsBloc } from "./manage_ads_bloc";

await startTestMarketplace();
it("keeps nobody's own listings for the next person", async () => {
  const services = startTestServices();
  const session = new AuthenticationBloc(new FirebaseNotificationsBloc(), new GlobalMessagesBloc());
  const [active, disabled] = [new ActiveAdsBloc(), new DisabledAdsManagerBloc()];
  const own = new ManageAdsBloc(session, active, disabled);
  const signIn = async (email: string) => {
    const logIn = () => services.repository.authenticate("zarnel123", email);
    session.add(await LoggedIn.after(logIn, false));
    await eventually(() => expect(session.state.user?.email).toBe(email));
  };
  const areKept = () => [active.state.userAds.length > 0, !disabled.state.userHasNoDisabledAds];

  await signIn("maria@zarnel.test");
  own.add(new GetAllAds());
  await eventually(() => expect(areKept()).toEqual([true, true]));
  await signIn("nikos@zarnel.test");
  expect(areKept()).toEqual([false, false]);
  for (const bloc of [own, active, disabled, session]) bloc.close();
});
