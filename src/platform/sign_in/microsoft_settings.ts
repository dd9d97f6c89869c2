export interface MicrosoftSettings {
  clientId: string;
  redirectUri: string;
}
