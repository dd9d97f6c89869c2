import { useState } from "react";
import { AllCategoriesRequested, CategoriesBloc } from "@/app/categories/categories_bloc";
import { t } from "@/app/common/t";
import { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import { useBloc } from "@/packages/bloc/provide";
import { type Language, language } from "@/packages/localization/localization";
import { icons } from "@/packages/zarnel_ui/icons";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_bottom_sheet";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ChoiceList } from "./choice_list";
import { NavMenuOption, UserMenuIcon } from "./nav_menu_option";

export function NavLanguageOptions() {
  return (
    <NavMenuOption
      label={t("language")}
      leading={<UserMenuIcon icon={icons.translate} />}
      onTap={() => showZarnelModalBottomSheet(() => <LanguageSelection />)}
    />
  );
}

/** Each language has its own name, for those who can't read the current one. */
const languages: readonly (readonly [Language, string])[] = [
  ["el", "Ελληνικά"],
  ["bg", "български"],
  ["en", "English"],
];

function LanguageSelection() {
  const environments = useBloc(AppEnvironmentCubit);
  const categories = useBloc(CategoriesBloc);
  const close = useCloseOverlay();
  const [chosen, choose] = useState(environments.state.environment.locale);

  const save = () => {
    close();
    // Another language builds the app anew, categories included.
    if (chosen !== environments.state.environment.locale) environments.changeLocale(chosen);
    // The texts of the language couldn't be had the last time.
    else if (chosen !== language()) environments.retryLanguage();
    else categories.add(new AllCategoriesRequested());
  };

  return (
    <ZarnelBottomSheet title={t("choose_language")} buttonLabel={t("save")} onButtonPress={save}>
      <ChoiceList label={t("choose_language")}>
        {languages.map(([code, name]) => (
          <RadioButton
            key={code}
            value={code}
            groupValue={chosen}
            label={<ZText type="bodyLarge">{name}</ZText>}
            onChanged={choose}
          />
        ))}
      </ChoiceList>
    </ZarnelBottomSheet>
  );
}
