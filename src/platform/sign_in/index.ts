import { developerChoices } from "../developer_choices";
import { PlatformException } from "../platform_exception";
import type { MicrosoftSettings, SignInAnswer } from "./sign_in";

export async function signInWithGoogle(): Promise<SignInAnswer> {
  return answer("google");
}

export async function signInWithFacebook(): Promise<SignInAnswer> {
  return answer("facebook");
}

/** A cancellation is told as a failure, as that provider does. */
export async function signInWithMicrosoft(_settings: MicrosoftSettings): Promise<string> {
  const token = answer("microsoft");
  if (!token) throw new PlatformException("cancelled", "sign_in_cancelled");
  return token;
}

/** Forgets the user at the provider that signed them in. */
export async function signOutOfProviders(): Promise<void> {}

/** The stand-in's token is the e-mail address of the account that the developer signs in as. */
function answer(provider: "google" | "facebook" | "microsoft"): SignInAnswer {
  const choices = developerChoices();
  if (choices[provider] === "failed") {
    throw new PlatformException("sign_in_failed", "The sign-in failed");
  }
  return choices[provider] === "signed_in" ? choices.socialAccount : undefined;
}
