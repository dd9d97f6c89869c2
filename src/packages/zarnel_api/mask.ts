/** Names of values that never reach a log. */
const secrets = new Set([
  "authorization",
  "password",
  "current_password",
  "new_password",
  "password_confirmation",
  "client_secret",
  "token",
  "auth_token",
  "access_token",
  "refresh_token",
  "fcm_token",
  "g-recaptcha-response",
  "confirmation_code",
  "email_confirmation_code",
  "sms_code",
  "saa",
  "action_checksum",
  "card_number",
  "card_cvx",
  "card_expiration_date",
  "registration_data",
  "preregistration_data",
  "access_key",
  "access_key_ref",
  "encrypted_card_number",
  "encrypted_expiry_month",
  "encrypted_expiry_year",
  "encrypted_security_code",
  "iban",
  "tax_id_number",
  "key",
]);

const snakeCase = (name: string) => name.replace(/\B[A-Z]/g, (letter) => `_${letter}`);
const isSecret = (name: string) => secrets.has(snakeCase(name).toLowerCase());

export function maskBody(body: unknown): unknown {
  if (body instanceof FormData) return "(form)";
  if (typeof body === "string") return "(text)";
  const masked = JSON.stringify(body, (name, value) =>
    isSecret(name) && value !== null && value !== undefined ? "***" : value,
  );
  return masked && JSON.parse(masked);
}

export function maskUrl(url: string): string {
  return url.replace(/([?&])([^?=&#]+)=([^&#]*)/g, (pair, sign, name) =>
    isSecret(name) ? `${sign}${name}=***` : pair,
  );
}
