import { t } from "@/app/common/t";
import { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import type { AppEnvironmentState } from "@/app/environment/app_environment_state";
import { popUntil } from "@/app/routing/app_router";
import { AppEnvironment } from "@/core/environment/app_environment";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_bottom_sheet";
import { ChoiceList } from "./choice_list";

export const showDeveloperEnvironments = () =>
  showZarnelModalBottomSheet(() => <DeveloperEnvironments />);

const environmentOf = (state: AppEnvironmentState) => state.environment;

const servers = ["staging1", "pelk", "torv", "narb", "ornek"] as const;

function DeveloperEnvironments() {
  const environments = useBloc(AppEnvironmentCubit);
  const current = useBlocState(AppEnvironmentCubit, environmentOf);
  const close = useCloseOverlay();
  const choices = servers.map((server) => new AppEnvironment("greece", server, current.locale));
  return (
    <ZarnelBottomSheet title={t("developer_settings")}>
      <ChoiceList label={t("developer_settings")}>
        {choices.map((environment) => (
          <RadioButton
            key={environment.envIdentifier}
            value={environment.envIdentifier}
            groupValue={current.envIdentifier}
            label={environment.environmentName}
            onChanged={() => {
              close();
              popUntil("/");
              environments.changeEnvironment(environment);
            }}
          />
        ))}
      </ChoiceList>
    </ZarnelBottomSheet>
  );
}
