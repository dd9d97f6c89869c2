import { useEffect, useState } from "react";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { viewOnDemand } from "@/packages/on_demand/view_on_demand";
import { LoadingPage } from "@/packages/zarnel_ui/feedback/loading_page";
import { recoverPickedImages } from "@/platform/image_picker";
import {
  InitiateSellFlow,
  RestorableSellFlowBloc,
  TerminateSellFlow,
} from "../restorable_sell_flow_bloc";
import { SellStepperBloc } from "./sell_stepper_bloc";
import { SellView } from "./sell_view";

const SyiOnBoardingPage = viewOnDemand(
  () => import("./onboarding/syi_on_boarding_page"),
  "SyiOnBoardingPage",
  LoadingPage,
);

/** Without an id the listing is a new one. Whoever never sold before is welcomed first. */
export function SellPage({ editableAdId }: { editableAdId?: string }) {
  const flow = useBloc(RestorableSellFlowBloc);
  const { user } = useBloc(AuthenticationBloc).state;
  // A photo that is found otherwise was taken for something else, perhaps of an identity document.
  const [wasInterrupted] = useState(flow.isInterrupted);
  const [isSeller, setIsSeller] = useState(user?.isSeller ?? false);
  useEffect(() => {
    flow.add(new InitiateSellFlow(editableAdId));
    return () => flow.add(new TerminateSellFlow());
  }, [flow, editableAdId]);

  if (!isSeller) return <SyiOnBoardingPage onSeller={() => setIsSeller(true)} />;
  return (
    <Provide
      all={[
        provide(
          SellStepperBloc,
          (read) =>
            new SellStepperBloc(read(AuthenticationBloc).state.getUser, editableAdId, {
              lostImages: wasInterrupted ? recoverPickedImages : undefined,
            }),
        ),
      ]}
    >
      <SellView editableAdId={editableAdId} />
    </Provide>
  );
}
