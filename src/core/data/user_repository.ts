import { SharedPreferencesTokenStorage } from "@/core/shared_preferences_token_storage";
import { formatLocalDateTime, parseDateTime } from "@/packages/record/date_time";
import { AccessToken } from "@/packages/zarnel_api/access_token";
import { forgetFilesAndCookies } from "@/platform/kept_files";
import { personal, unfinished } from "@/platform/personal";
import { ChangeStream } from "./change_stream";
import { AuthenticatedUser } from "./models/authenticated_user";
import type { PrivacyConsent } from "./models/privacy_consent";
import { storeConsent, storedConsent } from "./stored_consent";

const userRecord = "user_record";
/** Whose things are kept. Nobody's until somebody signs in: then they become theirs. */
const owner = "owner";
const fcmToken = "fcm_token";
const fcmTokenTouchedAt = "fcm_token_touched_at";

/** What the device remembers about the signed-in person between runs. It outlives environments. */
export class UserRepository {
  /** The signed-in person's id; undefined after signing out. */
  readonly userIdController = new ChangeStream<string | undefined>();
  readonly accessToken = new AccessToken(new SharedPreferencesTokenStorage());
  /** Another one as soon as nobody waits any longer for what was asked before. */
  private expectation = {};

  async persistUserRecord(user: AuthenticatedUser): Promise<void> {
    this.userIdController.publish(user.id);
    if ((personal.read(owner) ?? user.id) !== user.id) personal.clear();
    await personal.write(owner, user.id);
    await personal.write(userRecord, JSON.stringify(user.toJson()));
  }

  async getStoredUser(): Promise<AuthenticatedUser | undefined> {
    const user = this.readUserRecord();
    if (user) this.userIdController.publish(user.id);
    return user;
  }

  async deleteUserRecord(): Promise<void> {
    this.expectNoAnswer();
    this.userIdController.publish(undefined);
    personal.delete(userRecord);
  }

  /** Deletes all that is the person's, but for what they may go on with after a session that merely ended. */
  forgetPerson(): void {
    personal.clear();
  }

  async forgetUnfinished(): Promise<void> {
    unfinished.clear();
    await forgetFilesAndCookies();
  }

  /**
   * Begun before something is asked for a person. What it gives tells whether the answer is still wanted: not
   * after signing out or changing the site meanwhile.
   */
  expectAnswer(): () => boolean {
    const { expectation } = this;
    return () => this.expectation === expectation;
  }

  expectNoAnswer(): void {
    this.expectation = {};
  }

  async persistFcmToken(token: string): Promise<void> {
    await personal.write(fcmToken, token);
    await personal.write(fcmTokenTouchedAt, formatLocalDateTime(new Date()));
  }

  async getFcmToken(): Promise<string | undefined> {
    return personal.read(fcmToken);
  }

  /** When the token last reached the server. */
  async getFcmTokenTouchedAt(): Promise<Date | undefined> {
    return parseDateTime(personal.read(fcmTokenTouchedAt) ?? "");
  }

  async deleteFcmToken(): Promise<void> {
    personal.delete(fcmToken);
    personal.delete(fcmTokenTouchedAt);
  }

  /** Undefined before the first choice. */
  async getUserPrivacyConsent(): Promise<PrivacyConsent | undefined> {
    return storedConsent();
  }

  async setUserPrivacyConsent(consent: PrivacyConsent): Promise<void> {
    await storeConsent(consent);
  }

  /** A record that can't be read any more counts as none, so that it blocks no start. */
  private readUserRecord(): AuthenticatedUser | undefined {
    const stored = personal.read(userRecord);
    if (stored === undefined) return undefined;
    try {
      return AuthenticatedUser.fromJson(JSON.parse(stored));
    } catch {
      personal.delete(userRecord);
      return undefined;
    }
  }
}
