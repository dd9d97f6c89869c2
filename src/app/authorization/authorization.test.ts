import { filter, firstValueFrom, startWith } from "rxjs";
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import {
  AuthenticationAuthenticated,
  AuthenticationUnauthenticated,
} from "@/app/session/authentication_state";
import { FirebaseNotificationsBloc } from "@/app/session/firebase_notifications_bloc";
import { locate } from "@/core/locator";
import { eventually } from "@/core/testing/eventually";
import { startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import type { Bloc } from "@/packages/bloc/bloc";
import type { AnyCubit, Cubit } from "@/packages/bloc/cubit";
import { describeEvent, observeBlocs } from "@/packages/bloc/observer";
import { phone } from "@/platform/developer_choices";
import {
  ActivateEmailBloc,
  EmailActivationFailed,
  SubmitEmail,
} from "./confirmation/activate_email_bloc";
import {
  ConfirmAccountBloc,
  ConfirmAccountFailed,
  ConfirmAccountSuccess,
  SubmitConfirmAccountToken,
} from "./confirmation/confirm_account_bloc";
import {
  ResendConfirmationBloc,
  ResendConfirmationEmail,
} from "./confirmation/resend_confirmation_bloc";
import {
  LoginBloc,
  LoginButtonPressed,
  LoginFailure,
  LoginRedirectUserExists,
  LoginRedirectUserNotExists,
  LoginWithFacebook,
  LoginWithGoogle,
  LoginWithMicrosoft,
} from "./login/login_bloc";
import { PasswordCubit, PasswordFailure } from "./login/password_cubit";
import { ConfirmReset, ResetFailed, ResetPasswordBloc } from "./password_reset/reset_password_bloc";
import { RegisterBloc, SubmitRegistration } from "./registration/register_bloc";
import { VerificationCodeCubit } from "./registration/verification_code_cubit";

const password = "zarnel123";

const marketplace = await startTestMarketplace();
let session: AuthenticationBloc;

beforeEach(async () => {
  marketplace.world.reset();
  const { repository, userRepository } = startTestServices();
  await repository.deleteToken();
  await userRepository.deleteUserRecord();
  session = new AuthenticationBloc(new FirebaseNotificationsBloc(), new GlobalMessagesBloc());
  await reached(session, AuthenticationUnauthenticated);
});

afterEach(() => {
  session.close();
  phone.forget();
  observeBlocs({});
});

// biome-ignore lint/suspicious/noExplicitAny: states of any shape
type StateClass<S> = new (...args: any[]) => S;

function reached<State, S extends State>(cubit: Cubit<State>, type: StateClass<S>): Promise<S> {
  const states = cubit.stream.pipe(startWith(cubit.state));
  return firstValueFrom(states.pipe(filter((state): state is S => state instanceof type)));
}

function follow(cubit: AnyCubit): { names: string[]; toBe(...names: string[]): Promise<void> } {
  const names: string[] = [];
  cubit.stream.subscribe((state) => names.push(state.constructor.name));
  return { names, toBe: (...expected) => eventually(() => expect(names).toEqual(expected)) };
}

const signedInEmail = async () => (await reached(session, AuthenticationAuthenticated)).user.email;
const lastLink = () => marketplace.world.letters[0]?.link?.split("/").at(-1) ?? "";

async function signIn(email: string) {
  const cubit = new PasswordCubit(session, email);
  await cubit.login(password);
  cubit.close();
  await reached(session, AuthenticationAuthenticated);
}

describe("the e-mail address", () => {
  const ask = async (email: string, captcha?: string) => {
    const bloc = new LoginBloc(session);
    const states = follow(bloc);
    bloc.add(new LoginButtonPressed(email, captcha));
    await eventually(() => expect(states.names).toHaveLength(2));
    bloc.close();
    return bloc.state;
  };

  it("leads to the password, to the registration, or to the captcha first", async () => {
    const known = await ask("maria@zarnel.test");
    expect(known).toEqual(new LoginRedirectUserExists("Μαρία Παπαδοπούλου", "maria@zarnel.test"));
    expect(await ask("new@zarnel.test")).toMatchObject({
      constructor: LoginRedirectUserNotExists,
      email: "new@zarnel.test",
      token: expect.stringMatching(/.+/),
    });
    expect((await ask("captcha@zarnel.test")).constructor.name).toBe("RecaptchaIsRequired");
    const passed = await ask("captcha@zarnel.test", "captcha-passed");
    expect(passed).toBeInstanceOf(LoginRedirectUserExists);
  });

  it.each([
    [{ status: 422, code: "user.authentication_failed" }, { passwordError: "wrong_password" }],
    [
      { status: 422, code: "user.authentication_failed_email_does_not_exist" },
      { emailError: "email_not_exists" },
    ],
    [{ status: 500, message: "Out of order" }, { error: "Out of order" }],
    [{ answer: "nonsense" } as const, { error: "something_went_wrong" }],
    [{ without: ["user_exists", "user", "token"] }, { error: "something_went_wrong" }],
  ])("is refused by %j", async (fault, errors) => {
    marketplace.world.fail({ path: "/auth/gateway", times: 5, ...fault });
    expect(await ask("new@zarnel.test")).toEqual(new LoginFailure(errors));
  });
});

describe("other services", () => {
  const events = {
    google: new LoginWithGoogle(),
    facebook: new LoginWithFacebook(),
    microsoft: new LoginWithMicrosoft(),
  };
  const signInWith = (service: keyof typeof events) => {
    const bloc = new LoginBloc(session);
    const states = follow(bloc);
    bloc.add(events[service]);
    return states;
  };

  it.each(["google", "facebook", "microsoft"] as const)("%s signs in", async (service) => {
    await signInWith(service).toBe("LoginLoading", "LoginSuccess");
    expect(await signedInEmail()).toBe("social@zarnel.test");
  });

  it.each([
    ["google", "cancelled", []],
    ["facebook", "cancelled", ["LoginInitial"]],
    ["microsoft", "cancelled", ["LoginFailure"]],
    ["google", "failed", ["LoginFailure"]],
    ["facebook", "failed", ["LoginFailure"]],
  ] as const)("%s: %s", async (service, outcome, expected) => {
    phone.choose({ [service]: outcome });
    const { names } = signInWith(service);
    await new Promise((resolve) => setTimeout(resolve));
    expect(names).toEqual(expected);
  });

  it("tell why the person can't be loaded", async () => {
    marketplace.world.fail({ path: "/me", times: 5, status: 500, message: "Out of order" });
    const bloc = new LoginBloc(session);
    bloc.add(new LoginWithGoogle());
    expect(await reached(bloc, LoginFailure)).toEqual(new LoginFailure({ error: "Out of order" }));
  });

  it("tell when the marketplace refuses them", async () => {
    marketplace.world.fail({ path: "/auth/login", status: 422, message: "Not today" });
    await signInWith("microsoft").toBe("LoginLoading", "LoginFailure");
  });
});

describe("the password", () => {
  it("signs in, and both pages of the flow hear of it", async () => {
    const login = follow(new LoginBloc(session));
    const cubit = new PasswordCubit(session, "maria@zarnel.test");
    const states = follow(cubit);
    void cubit.login(password);
    void cubit.login(password); // a second tap
    await states.toBe("PasswordLoading", "PasswordSuccess");
    await login.toBe("LoginSuccess");
    await follow(new PasswordCubit(session, "maria@zarnel.test")).toBe("PasswordSuccess");
  });

  it("is refused", async () => {
    const cubit = new PasswordCubit(session, "maria@zarnel.test");
    await cubit.login("wrong");
    expect(cubit.state).toEqual(new PasswordFailure("wrong_password"));
    marketplace.world.fail({
      path: "/auth/login",
      status: 422,
      code: "go_back_to_gateway",
      message: "Once more",
    });
    const states = follow(cubit);
    await cubit.login(password);
    await states.toBe("PasswordLoading", "GoBackToGatewayError", "PasswordFailure");
  });

  it("is right, but the person can't be loaded: the reason is told, nobody is signed in", async () => {
    marketplace.world.fail({ path: "/me", times: 5, status: 500, message: "Out of order" });
    const cubit = new PasswordCubit(session, "maria@zarnel.test");
    await cubit.login(password);
    expect(await reached(cubit, PasswordFailure)).toEqual(new PasswordFailure("Out of order"));
    await reached(session, AuthenticationUnauthenticated);
    expect(await locate("repository").hasToken()).toBe(false);
  });
});

describe("a new account", () => {
  const askForCode = async () =>
    (await locate("repository").gatewayRedirect("new@zarnel.test")).token ?? "";

  it("needs the code that was sent", async () => {
    const cubit = new VerificationCodeCubit(await askForCode());
    const submit = async (code: string) => {
      cubit.updateCode(code);
      expect(cubit.state.error).toBeUndefined();
      await cubit.submitVerificationCode();
      return cubit.state.error?.getValidationError("confirmation_code");
    };
    expect(await submit("12345")).toBe("verification_code_6_digits");
    expect(await submit("000000")).toBe("The code is not correct");
    expect(await submit("111111")).toBe("The code has expired, ask for a new one");

    let newCodes = 0;
    cubit.stream.subscribe(({ codeResent }) => {
      if (codeResent) newCodes++;
    });
    await cubit.resendVerificationCode();
    await cubit.resendVerificationCode();
    expect(newCodes).toBe(2);
    cubit.updateCode("123456");
    expect(cubit.state.codeResent).toBeUndefined();

    const submitted = cubit.submitVerificationCode();
    cubit.updateCode("12345");
    await submitted;
    expect(cubit.state).toMatchObject({ code: "123456", isSubmitted: true, isSubmitting: false });
  });
});

it("a reset without the token of a link is refused", async () => {
  const bloc = new ResetPasswordBloc(session, undefined);
  bloc.add(new ConfirmReset("eleni@zarnel.test", "newpassword"));
  await reached(bloc, ResetFailed);
});

describe.each(["a new account", "a forgotten password", "a confirmation"] as const)(
  "%s, which the server takes once,",
  (what) => {
    /** The page's container, what it is asked, and the same request as it reaches the server by itself. */
    async function open() {
      const repository = locate("repository");
      if (what === "a new account") {
        const email = "new@zarnel.test";
        const token = (await repository.gatewayRedirect(email)).token ?? "";
        const verificationCode = "123456";
        return {
          path: "/auth/register/complete",
          bloc: new RegisterBloc(session, { email, token, verificationCode }),
          event: new SubmitRegistration("New", password),
          arrive: () => repository.register("New", token, password, verificationCode),
          email,
        };
      }
      if (what === "a forgotten password") {
        const email = "eleni@zarnel.test";
        await repository.requestResetPassword(email);
        const token = lastLink();
        return {
          path: "/auth/password/reset",
          bloc: new ResetPasswordBloc(session, token),
          event: new ConfirmReset(email, "newpassword"),
          arrive: () => repository.resetPassword(email, token, "newpassword"),
          email,
        };
      }
      const email = "unconfirmed@zarnel.test";
      await signIn(email);
      await repository.resendEmailConfirmation();
      const token = lastLink();
      return {
        path: "/register/confirm",
        bloc: new ConfirmAccountBloc(session),
        event: new SubmitConfirmAccountToken(password, token),
        arrive: () => repository.confirmAccount(password, token),
        email,
      };
    }

    async function tap({ bloc, event }: Awaited<ReturnType<typeof open>>): Promise<string> {
      const states = follow(bloc);
      (bloc as Bloc<object, object>).add(event);
      await eventually(() => expect(states.names).toHaveLength(2));
      return states.names[1] ?? "";
    }

    const isDone = /RegisterComplete|PasswordReset|ConfirmAccountSuccess/;

    it("is told as done although the answer is lost", async () => {
      const page = await open();
      marketplace.world.fail({ path: page.path, answer: "half" });
      expect(await tap(page)).toMatch(isDone);
      expect(await signedInEmail()).toBe(page.email);
    });

    it("is told as done at the second tap when it arrived after the first was given up", async () => {
      const page = await open();
      marketplace.world.fail({ path: page.path, answer: "drop" });
      expect(await tap(page)).toMatch(/Fail/);
      await page.arrive();
      expect(await tap(page)).toMatch(isDone);
      expect(await signedInEmail()).toBe(page.email);
    });

    it.skipIf(what === "a confirmation").each([
      { status: 500, times: 2 },
      { status: 429, times: 1 },
    ])(
      "isn't asked for again when only signing in failed afterwards, with $status",
      async (failure) => {
        const page = await open();
        marketplace.world.fail({ path: "/auth/login", ...failure });
        expect(await tap(page)).toMatch(/Fail/);
        expect(await tap(page)).toMatch(isDone);
      },
    );
  },
);

describe("the confirmation of an account", () => {
  it("takes the password of an account that has one, and refreshes the person", async () => {
    await signIn("unconfirmed@zarnel.test");
    const resend = new ResendConfirmationBloc();
    const sending = follow(resend);
    resend.add(new ResendConfirmationEmail());
    const idle = "InitialResendConfirmationState";
    await sending.toBe("SendingConfirmationEmail", "ConfirmationEmailSent", idle);

    const bloc = new ConfirmAccountBloc(session);
    bloc.add(new SubmitConfirmAccountToken("wrong", lastLink()));
    const { exception } = await reached(bloc, ConfirmAccountFailed);
    expect(exception.failure.errors).toHaveProperty("password");
    bloc.add(new SubmitConfirmAccountToken(password, lastLink()));
    await reached(bloc, ConfirmAccountSuccess);
    await eventually(() => expect(session.state.getUser.requiresConfirmation).toBe(false));
  });

  it("can be asked for again after a failure", async () => {
    await signIn("unconfirmed@zarnel.test");
    marketplace.world.fail({ path: "/register/resend", status: 500 });
    const resend = new ResendConfirmationBloc();
    const states = follow(resend);
    resend.add(new ResendConfirmationEmail());
    const refusal = ["SendingConfirmationEmail", "ConfirmationEmailError"];
    await states.toBe(...refusal);
    marketplace.world.fail({ path: "/register/resend", status: 500 });
    resend.add(new ResendConfirmationEmail());
    await states.toBe(...refusal, ...refusal);
  });

  it("begins with an address for an account without one", async () => {
    phone.choose({ socialAccount: "nobody" });
    new LoginBloc(session).add(new LoginWithFacebook());
    expect(await signedInEmail()).toBeUndefined();

    const bloc = new ActivateEmailBloc(session);
    const failure = reached(bloc, EmailActivationFailed);
    bloc.add(new SubmitEmail("maria@zarnel.test"));
    expect((await failure).exception.failure.errors).toHaveProperty("email");
    bloc.add(new SubmitEmail("mine@zarnel.test"));
    await eventually(() => expect(session.state.getUser.email).toBe("mine@zarnel.test"));
  });
});

it("the log names events without what they carry", () => {
  const events = [
    new SubmitRegistration("New", password),
    new ConfirmReset("new@zarnel.test", password),
    new SubmitConfirmAccountToken(password, "token"),
    new LoginButtonPressed("new@zarnel.test", "token"),
  ];
  expect(events.map(describeEvent)).toEqual(events.map((event) => event.constructor.name));
});
