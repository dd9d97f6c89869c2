import { useNavigation } from "@react-navigation/native";
import { useEffect, useState } from "react";
import { AppConfigurationBloc } from "@/app/configuration/app_configuration_bloc";
import { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import type { AppEnvironmentState } from "@/app/environment/app_environment_state";
import type { DiscountCampaign } from "@/core/data/models/app_configuration";
import { reportError } from "@/packages/bloc/observer";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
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

/** The questions of the first start come before any campaign. */
const isAsking = ({ showCountryPicker, showPrivacyConsent }: AppEnvironmentState) =>
  showCountryPicker || showPrivacyConsent;

function Listeners() {
  const bloc = useBloc(CampaignDialogBloc);
  const page = useNavigation();
  const hasToWait = useBlocState(AppEnvironmentCubit, isAsking);
  const [begun, setBegun] = useState<readonly DiscountCampaign[]>([]);
  useEffect(() => {
    if (!hasToWait && begun.length > 0) bloc.add(new CampaignInitialised(begun));
  }, [bloc, hasToWait, begun]);
  useBlocListener(AppConfigurationBloc, (previous, next) => {
    const campaigns = next.configuration?.discountCampaigns ?? [];
    const isSame = campaigns === previous.configuration?.discountCampaigns;
    if (!isSame && page.isFocused()) setBegun(campaigns);
  });
  useBlocListener(bloc, (_, state) => {
    if (!(state instanceof EscrowLotteryCampaign)) return;
    announceEscrowLottery(() => page.isFocused()).catch(reportError);
  });
  return null;
}
