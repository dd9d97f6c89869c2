import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";

export interface AuthorizationPages {
  "/confirm_account": { confirmAccountToken?: string } | undefined;
  "/login": { redirectRouteDelegate?: () => void } | undefined;
  "/password_page": { name: string; email: string };
  "/register": { email: string; verificationCode: string; token: string };
  "/request_reset_password": { name: string; email: string };
  "/reset_password": { token?: string } | undefined;
  "/verification_code": { email: string; token: string };
}

export const authorizationPages: PagesOf<AuthorizationPages> = {
  "/confirm_account": {
    address: "/confirm_account",
    for: "signedIn",
    page: pageOnDemand(() => import("./confirmation/confirm_account_page"), "ConfirmAccountDialog"),
    appears: "overThePageBelow",
    fillsScreen: true,
  },
  "/login": {
    address: "/login",
    page: pageOnDemand(() => import("./login/login_page"), "LoginPage"),
  },
  "/password_page": {
    address: "/password_page",
    page: pageOnDemand(() => import("./login/password_page"), "PasswordPage"),
    needs: ["name", "email"],
    instead: "/login",
  },
  "/register": {
    address: "/register",
    page: pageOnDemand(() => import("./registration/register_page"), "RegisterPage"),
    needs: ["email", "verificationCode", "token"],
    instead: "/login",
  },
  "/request_reset_password": {
    address: "/request_reset_password",
    page: pageOnDemand(
      () => import("./password_reset/request_reset_password_page"),
      "RequestResetPasswordPage",
    ),
    needs: ["name", "email"],
    instead: "/login",
  },
  "/reset_password": {
    address: "/reset_password",
    page: pageOnDemand(() => import("./password_reset/reset_password_page"), "ResetPasswordPage"),
  },
  "/verification_code": {
    address: "/verification_code",
    page: pageOnDemand(
      () => import("./registration/verification_code_page"),
      "VerificationCodePage",
    ),
    needs: ["email", "token"],
    instead: "/login",
  },
};
