/** The access token that the provider gave. Undefined when the user cancelled. */
export type SignInAnswer = string | undefined;

export interface MicrosoftSettings {
  clientId: string;
  redirectUri: string;
}
