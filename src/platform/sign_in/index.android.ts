import { GoogleSignin } from "@react-native-google-signin/google-signin";
import { AuthRequest, exchangeCodeAsync } from "expo-auth-session";
import { AccessToken, LoginManager } from "react-native-fbsdk-next";
import { lose } from "../connection_lost";
import { hasInternetConnection } from "../connectivity";
import { PlatformException } from "../platform_exception";
import type { MicrosoftSettings, SignInAnswer } from "./sign_in";

/**
 * @react-native-google-signin/google-signin 17 answers nothing before this, in a new process not even to
 * signing out.
 */
const startGoogle = () => GoogleSignin.configure({ scopes: ["email", "openid", "profile"] });

/** Whoever comes to sign in chooses an account. The library would answer with the last one, even if it was refused. */
export async function signInWithGoogle(): Promise<SignInAnswer> {
  startGoogle();
  if (GoogleSignin.hasPreviousSignIn()) await GoogleSignin.signOut().catch(() => {});
  const { type } = await GoogleSignin.signIn().catch(fail);
  if (type === "cancelled") return undefined;
  return (await GoogleSignin.getTokens().catch(fail)).accessToken;
}

/** A library that remembers somebody refuses everybody else. */
export async function signInWithFacebook(): Promise<SignInAnswer> {
  await signOutOfFacebook();
  const result = await LoginManager.logInWithPermissions(["public_profile", "email"]).catch(fail);
  if (result.isCancelled) return undefined;
  const token = await AccessToken.getCurrentAccessToken();
  if (!token) throw new PlatformException("sign_in_failed", "something_went_wrong");
  return token.accessToken;
}

/** Accounts of work, school and home will do. */
const microsoft = "https://login.microsoftonline.com/common/oauth2/v2.0";
const endpoints = {
  authorizationEndpoint: `${microsoft}/authorize`,
  tokenEndpoint: `${microsoft}/token`,
};

/** A cancellation is told as a failure, as that provider does. */
export async function signInWithMicrosoft(settings: MicrosoftSettings): Promise<string> {
  const request = new AuthRequest({ ...settings, scopes: ["User.Read"] });
  // With a task of its own for the page, whoever looks into another app would come back to this one, which cancels.
  const result = await request.promptAsync(endpoints, { createTask: false }).catch(fail);
  if (result.type === "error") {
    throw new PlatformException("sign_in_failed", result.error?.message);
  }
  if (result.type !== "success") {
    throw new PlatformException("cancelled", "sign_in_cancelled");
  }
  const tokens = await exchangeCodeAsync(
    {
      ...settings,
      code: result.params.code ?? "",
      extraParams: { code_verifier: request.codeVerifier ?? "" },
    },
    endpoints,
  ).catch(fail);
  return tokens.accessToken;
}

/** Forgets the user at all providers: one may have known them before another signed them in. */
export async function signOutOfProviders(): Promise<void> {
  await signOutOfFacebook();
  if (GoogleSignin.hasPreviousSignIn()) {
    startGoogle();
    await GoogleSignin.signOut();
  }
}

async function signOutOfFacebook(): Promise<void> {
  if (await AccessToken.getCurrentAccessToken()) LoginManager.logOut();
}

/** Each provider has a name of its own for a phone that is offline. Where Android can't tell, that has to do. */
async function fail(error: Error & { code?: string }): Promise<never> {
  const isOnline =
    (await hasInternetConnection()) ?? !/network|connection|net::/i.test(error.message);
  if (!isOnline) lose(error);
  throw new PlatformException(error.code ?? "sign_in_failed", error.message);
}
