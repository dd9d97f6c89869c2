import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { AppRouter, push } from "@/app/routing/app_router";
import { locate } from "@/core/locator";
import { icons } from "@/packages/zarnel_ui/icons";
import { NavMenuOption, UserMenuIcon } from "./nav_menu_option";

export function NavWebOptions() {
  const { supportMainPage } = locate("environment");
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
        onTap={() => push("/contact_form_page")}
      />
      <NavMenuOption
        label={t("terms_n_conditions")}
        leading={<UserMenuIcon icon={icons.terms} />}
        hasArrow={false}
        onTap={() => openArticle(Links.terms)}
      />
    </>
  );
}
