import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { LoggedIn, RefreshUser } from "@/app/session/authentication_event";
import {
  AuthenticationAuthenticated,
  AuthenticationUnauthenticated,
} from "@/app/session/authentication_state";
import { FirebaseNotificationsBloc } from "@/app/session/firebase_notifications_bloc";
import type { Repository } from "@/core/data/repository/repository";
import { eventually } from "@/core/testing/eventually";
import { startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import {
  AccountDeleted,
  AccountDeletionFailed,
  ConfirmDelete,
  DeleteAccountBloc,
} from "./deletion/delete_account_bloc";
import { UpdatePasswordCubit } from "./password/update_password_cubit";

const email = "maria@zarnel.test";
const password = "zarnel123";

const marketplace = await startTestMarketplace();
let repository: Repository;
let session: AuthenticationBloc;

beforeEach(async () => {
  marketplace.world.reset();
  ({ repository } = startTestServices());
  session = new AuthenticationBloc(new FirebaseNotificationsBloc(), new GlobalMessagesBloc());
  session.add(await LoggedIn.after(() => repository.authenticate(password, email), false));
  await isInState(AuthenticationAuthenticated);
});
afterEach(() => session.close());

// biome-ignore lint/suspicious/noExplicitAny: states of any shape
const isInState = (state: new (...args: any[]) => object) =>
  eventually(() => expect(session.state).toBeInstanceOf(state));

const maria = () => marketplace.world.people.withEmail(email);

describe("a new password", () => {
  const path = "/me/password";
  const change = async (cubit: UpdatePasswordCubit, current = password) => {
    cubit.updateCurrentPassword(current);
    cubit.updateNewPassword("newpassword");
    cubit.updateConfirmNewPassword("newpassword");
    await cubit.updatePassword();
    const { passwordUpdated, error } = cubit.state;
    return passwordUpdated || error?.failure.getError;
  };

  it("is told as set although the answer is lost", async () => {
    marketplace.world.fail({ path, answer: "half" });
    expect(await change(new UpdatePasswordCubit(email))).toBe(true);
    expect(maria()?.password).toBe("newpassword");
  });

  it("is sent once, and told as set at the second tap when it arrived late", async () => {
    marketplace.world.fail({ path, answer: "drop" });
    const cubit = new UpdatePasswordCubit(email);
    expect(await change(cubit)).toBe("no_network_error");
    expect(maria()?.password).toBe(password);
    await repository.updatePassword(password, "newpassword", "newpassword");
    expect(await change(cubit)).toBe(true);
  });

  it("needs the current one", async () => {
    const told = await change(new UpdatePasswordCubit(email), "mistyped");
    expect(told).toBe("The password is not correct");
  });
});

describe("an account", () => {
  const path = "/me/terminate";
  beforeEach(() => {
    marketplace.world.orders.clear();
    marketplace.world.wallets.clear();
  });
  const remove = async (bloc: DeleteAccountBloc) => {
    const before = bloc.state;
    bloc.add(new ConfirmDelete(password));
    await eventually(() => {
      expect(bloc.state).not.toBe(before);
      expect([AccountDeleted, AccountDeletionFailed]).toContain(bloc.state.constructor);
    });
    return bloc.state instanceof AccountDeleted;
  };

  it("is told as deleted although the answer is lost, and the session ends", async () => {
    marketplace.world.fail({ path, answer: "half" });
    expect(await remove(new DeleteAccountBloc(session))).toBe(true);
    expect(maria()).toBeUndefined();
    await isInState(AuthenticationUnauthenticated);
  });

  it("is told as deleted although another request has ended the session meanwhile", async () => {
    marketplace.world.fail({ path, answer: "half" });
    marketplace.world.fail({ path: "/me/indicators", delay: 300 });
    const removing = remove(new DeleteAccountBloc(session));
    await eventually(() => expect(maria()).toBeUndefined());
    session.add(new RefreshUser());
    expect(await removing).toBe(true);
  });

  it("is told as deleted at the second tap when that was done late", async () => {
    marketplace.world.fail({ path, answer: "drop" });
    const bloc = new DeleteAccountBloc(session);
    expect(await remove(bloc)).toBe(false);
    await repository.deleteAccount(password);
    expect(await remove(bloc)).toBe(true);
  });

  it("isn't told as deleted when only the session is over", async () => {
    marketplace.world.fail({ path, answer: "drop" });
    marketplace.world.fail({ path: "/me/indicators", status: 401, times: 9 });
    expect(await remove(new DeleteAccountBloc(session))).toBe(false);
    expect(maria()).toBeDefined();
  });
});
