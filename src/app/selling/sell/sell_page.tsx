import { useEffect, useState } from "react";
import { useClosePage } from "@/app/routing/use_page";
import { ManageAdsBloc } from "@/app/selling/own_listings/manage_ads_bloc";
import {
  InitiateSellFlow,
  RestorableSellFlowBloc,
  TerminateSellFlow,
} from "@/app/selling/restorable_sell_flow_bloc";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { PhoneValidationPage } from "./onboarding/phone_validation_page";
import { SyiOnBoardingPage } from "./onboarding/syi_on_boarding_page";
import { SellStepperBloc } from "./sell_stepper_bloc";
import { SellView } from "./sell_view";

/** Selling something: a new listing, or the one with this id. Whoever never sold before is welcomed first. */
export function SellPage({ editableAdId }: { editableAdId?: string }) {
  const flow = useBloc(RestorableSellFlowBloc);
  const { user } = useBloc(AuthenticationBloc).state;
  const [isSeller, setIsSeller] = useState(user?.isSeller ?? false);
  const close = useClosePage();
  useEffect(() => flow.add(new InitiateSellFlow()), [flow]);

  const verifyPhone = async () => {
    const outcome = await PhoneValidationPage.show();
    if (outcome === "seller") setIsSeller(true);
    if (outcome !== undefined) return;
    flow.add(new TerminateSellFlow());
    close();
  };

  if (!isSeller)
    return (
      <SyiOnBoardingPage
        onSeller={() => setIsSeller(true)}
        onPhoneRequired={() => void verifyPhone()}
      />
    );
  return (
    <Provide
      all={[
        provide(
          SellStepperBloc,
          (read) =>
            new SellStepperBloc(read(AuthenticationBloc), read(ManageAdsBloc), editableAdId),
        ),
      ]}
    >
      <SellView editableAdId={editableAdId} />
    </Provide>
  );
}
