import { Links } from "@/app/common/links";
import { t } from "@/app/common/t";
import { AppRouter, push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { countryCode } from "@/core/environment/country_option";
import { locate } from "@/core/locator";
import { useBloc } from "@/packages/bloc/provide";
import { icons } from "@/packages/zarnel_ui/icons";
import { NavMenuOption, UserMenuIcon } from "./nav_menu_option";

/** Help from outside the app, and the way to write to customer support. */
export function NavWebOptions() {
  const session = useBloc(AuthenticationBloc);
  const { supportMainPage, country } = locate("environment");

  const writeToSupport = () => {
    const { user } = session.state;
    if (!user) return push("/contact_form_page", {});
    const { email, name } = user;
    const phone = user.userPhoneNumber(countryCode(country));
    return push("/contact_form_page", { email, phone, name });
  };

  return (
    <>
      <NavMenuOption
        label={t("frequent_questions")}
        leading={<UserMenuIcon icon={icons.questions} />}
        hasArrow={false}
        onTap={() => AppRouter.openInExternalWebView(supportMainPage)}
      />
      <NavMenuOption
        label={t("customer_support")}
        leading={<UserMenuIcon icon={icons.support} />}
        hasArrow={false}
        onTap={writeToSupport}
      />
      <NavMenuOption
        label={t("terms_n_conditions")}
        leading={<UserMenuIcon icon={icons.terms} />}
        hasArrow={false}
        onTap={() => AppRouter.openInExternalWebView(Links.terms(supportMainPage))}
      />
    </>
  );
}
