import { useIsFocused } from "@react-navigation/native";
import { useEffect, useRef } from "react";
import { pushForOwner } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { visitorOf } from "@/app/session/visitor";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RestorableSellFlowBloc, TerminateSellFlow } from "./restorable_sell_flow_bloc";

/**
 * Goes on with the listing that somebody was writing when the app ended. This happens once, when they see home: whose
 * session has ended meanwhile signs in first, and may have come for something else.
 */
export function RestorableSellFlowListener() {
  const flow = useBloc(RestorableSellFlowBloc);
  const visitor = useBlocState(AuthenticationBloc, visitorOf);
  const isInFront = useIsFocused();
  const isDecided = useRef(false);
  useEffect(() => {
    if (visitor === undefined || !isInFront || isDecided.current) return;
    const { editableAdId, userId } = flow.state;
    if (visitor === "nobody" && flow.isInterrupted && userId !== undefined) return;
    isDecided.current = true;
    if (!flow.isInterrupted) return;
    if (visitor === "nobody") flow.add(new TerminateSellFlow());
    // The pages can be opened once they are all there.
    else setTimeout(() => pushForOwner("/sell", { editableAdId }));
  }, [flow, visitor, isInFront]);
  return null;
}
