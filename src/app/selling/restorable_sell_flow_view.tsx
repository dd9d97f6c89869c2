import { useEffect, useRef } from "react";
import { push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { visitorOf } from "@/app/session/visitor";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RestorableSellFlowBloc, TerminateSellFlow } from "./restorable_sell_flow_bloc";

/** Goes on with the listing that somebody was writing when the app ended. This happens once, when home appears. */
export function RestorableSellFlowListener() {
  const flow = useBloc(RestorableSellFlowBloc);
  const visitor = useBlocState(AuthenticationBloc, visitorOf);
  const isDecided = useRef(false);
  useEffect(() => {
    if (visitor === undefined || isDecided.current) return;
    isDecided.current = true;
    const { isFlowPending, editableAdId } = flow.state;
    if (!isFlowPending) return;
    if (visitor === "nobody") flow.add(new TerminateSellFlow());
    // The pages can be opened once they are all there.
    else setTimeout(() => push("/sell", { editableAdId }));
  }, [flow, visitor]);
  return null;
}
