import { text } from "@/packages/record/kinds";
import { path } from "@/packages/zarnel_api/path";
import { appendPhoto } from "../media/append_photo";
import type { Asset } from "../media/asset";
import { PostFeedbackResult, UserDetailsResult } from "../models/account_results";
import { AppConfiguration } from "../models/app_configuration";
import { AuthenticatedUser, UserIndicators } from "../models/authenticated_user";
import { Translations } from "../models/translation";
import { Followers, User, UserDetails, UsersFollowed } from "../models/user";
import type { ApiParts } from "./api_parts";
import { done, member, nothing, readableAt, recordAt, recordsAt, whole } from "./read";

/** A repeat would find another password, or no account, and be refused. So a single try has all the time. */
const triedOnce = { singleTry: true, timeout: 60_000 };

export const accountApi = ({ client, fileClient }: ApiParts) => ({
  getUserRecord: () =>
    client.get("/me", { isAboutPerson: true }).then(recordAt("user", AuthenticatedUser)),

  getUserIndicators: () =>
    client
      .get("/me/indicators", { isAboutPerson: true })
      .then(recordAt("indicators", UserIndicators)),

  getUserDetails: (userId: string) => client.get(path`/users/${userId}`).then(whole(UserDetails)),

  getBioTranslation: (userId: string) =>
    client.get(path`/users/${userId}/translate`).then(recordsAt("translations", Translations)),

  updateUserDetails: (name: string, placeId?: string) =>
    client.put("/me", { body: { name, place_id: placeId } }).then(whole(UserDetailsResult)),

  /** Gives the bio as the server keeps it. */
  updateBio: (bio?: string) =>
    client.post("/me/bio", { body: { bio } }).then(member("bio", text().opt())),

  /** Gives the address of the smallest size. */
  uploadAvatar: async (picture: Asset) => {
    const form = new FormData();
    await appendPhoto(form, "file", picture);
    return fileClient.post("/me/avatar", { body: form }).then(member("file.xs", text().opt()));
  },

  updatePassword: (currentPassword: string, newPassword: string, confirmation: string) =>
    client
      .put("/me/password", {
        ...triedOnce,
        body: {
          current_password: currentPassword,
          new_password: newPassword,
          password_confirmation: confirmation,
        },
      })
      .then(nothing),

  setUserStatusToSeller: () => client.post("/me/activate-seller").then(done),

  /** The day is written as "yyyy-MM-dd". */
  activateVacationMode: (expiresAt: string) =>
    client.post("/me/vacation-mode", { body: { expires_at: expiresAt } }).then(done),

  deactivateVacationMode: () => client.delete("/me/vacation-mode").then(done),

  toggleGoodCauseSupporter: (isSupporter: boolean) =>
    client
      .post("/me/toggle-good-cause", { query: { is_good_cause_supporter: isSupporter } })
      .then(nothing),

  storeFcmToken: (fcmToken: string) =>
    client.post("/me/fcm", { body: { fcm_token: fcmToken } }).then(done),

  deleteAccount: (password: string) =>
    client
      .delete("/me/terminate", {
        ...triedOnce,
        body: password ? { password_confirmation: password } : {},
      })
      .then(nothing),

  followUser: (userId: string) =>
    client.post(path`/me/follows/${userId}`).then(recordAt("followers", Followers)),

  unfollowUser: (userId: string) =>
    client.delete(path`/me/follows/${userId}`).then(recordAt("followers", Followers)),

  getFollowers: ({ page = 1 } = {}) =>
    client.get("/me/follows", { query: { page, limit: 36 } }).then(whole(UsersFollowed)),

  blockUser: (userId: string) => client.post(path`/me/blocked_users/${userId}`).then(done),

  unblockUser: (userId: string) => client.delete(path`/me/blocked_users/${userId}`).then(done),

  getBlockedUsers: () => client.get("/me/blocked_users").then(readableAt("users", User)),

  /** Only the first attachment is sent. */
  postFeedback: async (
    captchaToken: string | undefined,
    email: string,
    message: string,
    attachments: readonly Asset[] | undefined,
    name: string,
    phone?: string,
  ) => {
    const form = new FormData();
    form.append("name", name);
    form.append("email", email);
    form.append("message", message);
    form.append("phone", phone ?? "");
    const attachment = attachments?.[0];
    if (attachment) await appendPhoto(form, "file", attachment, "feedback.png");
    else form.append("file", "");
    form.append("g-recaptcha-response", captchaToken ?? "");
    return fileClient.post("/contact-form", { body: form }).then(whole(PostFeedbackResult));
  },

  getAppConfig: () => client.get("/app.json").then(whole(AppConfiguration)),

  trackVisit: (deepLink: string) =>
    client.post("/track-visit", { body: { deepLink } }).then(nothing),
});
