import { useNavigation } from "@react-navigation/native";
import { AppConfigurationBloc } from "@/app/configuration/app_configuration_bloc";
import { reportError } from "@/packages/bloc/observer";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import {
  CampaignDialogBloc,
  CampaignInitialised,
  EscrowLotteryCampaign,
} from "./campaign_dialog_bloc";
import { announceEscrowLottery } from "./show_escrow_lottery";

/** Tells about a campaign when it begins while the page is in front, or when the app has just started. */
export function CampaignDialogPresenter() {
  return (
    <Provide all={[provide(CampaignDialogBloc, () => new CampaignDialogBloc())]}>
      <Listeners />
    </Provide>
  );
}

function Listeners() {
  const bloc = useBloc(CampaignDialogBloc);
  const page = useNavigation();
  useBlocListener(AppConfigurationBloc, (previous, next) => {
    const campaigns = next.configuration?.discountCampaigns ?? [];
    if (campaigns.length === 0 || campaigns === previous.configuration?.discountCampaigns) return;
    if (page.isFocused()) bloc.add(new CampaignInitialised(campaigns));
  });
  useBlocListener(bloc, (_, state) => {
    if (!(state instanceof EscrowLotteryCampaign)) return;
    announceEscrowLottery(() => page.isFocused()).catch(reportError);
  });
  return null;
}
