/*
 * Shows how to send an order's parcel, either as a page or in a sheet. Both hosts render the same
 * component and differ in the close function they hand it. That component provides two sources,
 * one for the order and one for the instructions, which load independently; the view waits for
 * both, then picks the layout by courier. Until then it shows a spinner, or a retry block when
 * either has failed.
 */
import { useState } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { t } from "@/app/common/t";
import { SheetHeader } from "@/app/common/views/sheet_header";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Order } from "@/core/data/models/order";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { OrderBloc } from "../../order_bloc";
import { RefreshOrder } from "../../order_event";
import { OrderFailure, OrderSuccess } from "../../order_state";
import { ShipmentInstructionsBoxNow } from "./box_now_instructions";
import { ShipmentInstructionsGenikiTaxydromiki } from "./geniki_taxydromiki_instructions";
import { ShippingInstructionsCubit } from "./shipping_instructions_cubit";
import { ShipmentInstructionsSpeedy } from "./speedy_instructions";

export function IntegratedShippingInstructionsPage({ orderId }: { orderId: string }) {
  return <OrderInstructions orderId={orderId} close={useClosePage()} />;
}

interface OrderInstructionsProps {
  orderId: string;
  /** Closes the page or sheet that they fill. */
  close: () => void;
}

function OrderInstructions({ orderId, close }: OrderInstructionsProps) {
  // The order's bloc needs the session's user, so AuthenticationBloc must already be provided
  // somewhere above this component.
  const provided = () => [
    provide(OrderBloc, (read) => new OrderBloc(orderId, read(AuthenticationBloc).state.getUser)),
    provide(ShippingInstructionsCubit, () => new ShippingInstructionsCubit(orderId)),
  ];
  return (
    <Provide all={provided}>
      <ShippingInstructionsView close={close} />
    </Provide>
  );
}

/** Shows the same in a sheet. */
IntegratedShippingInstructionsPage.showAsModal = (orderId: string) =>
  showZarnelModalBottomSheet(() => <InstructionsSheet orderId={orderId} />, {
    isScrollControlled: true,
  });

function InstructionsSheet({ orderId }: { orderId: string }) {
  // Follows the window when it is turned or resized. In a window 800 high the sheet gets 760,
  // which leaves a strip of what lies behind it.
  const { height } = useWindowDimensions();
  const close = useCloseOverlay();
  return (
    <View style={[styles.sheet, { height: 0.95 * height }]}>
      <SheetHeader title={t("shipment_instructions")} />
      <OrderInstructions orderId={orderId} close={close} />
    </View>
  );
}

function ShippingInstructionsView({ close }: Pick<OrderInstructionsProps, "close">) {
  const orderBloc = useBloc(OrderBloc);
  const cubit = useBloc(ShippingInstructionsCubit);
  const { shippingInstructionsData: instructions, error } = useBlocState(cubit);
  const { order, failure } = useLastOrder();
  useBlocListener(orderBloc, (_, state) => {
    // Nothing is sent any more for an order that is over. Its own page tells why.
    if (state instanceof OrderSuccess && !state.order.isActive) close();
  });

  // Comes before the check for problems, so that a reload of the order that fails doesn't take
  // away instructions already on screen.
  if (order && instructions) {
    // The capital letter makes JSX treat the variable as a component. The functions it can hold
    // are defined at module level, so a new render keeps the same view rather than mounting
    // another.
    const Instructions = viewFor(order);
    return (
      <ScrollPage>
        <View style={styles.content}>
          {Instructions && <Instructions order={order} instructions={instructions} />}
        </View>
      </ScrollPage>
    );
  }
  // When both have failed, the order's failure is the one that is told.
  const problem = failure ?? error;
  if (problem) {
    // Repeats only what failed. If the order failed and the instructions arrived, just the order
    // is asked for again, and what is loaded stays.
    const retry = () => {
      if (failure) orderBloc.add(new RefreshOrder());
      if (error) void cubit.fetchShippingInstructions();
    };
    return <RetryBlock message={problem.getError} onRetry={retry} />;
  }
  // Nothing has failed, but at least one of the two is still to come.
  return <CentredSpinner />;
}

/** The order stays in sight while it is loaded anew. */
function useLastOrder() {
  const state = useBlocState(OrderBloc);
  const [order, setOrder] = useState<Order>();
  // Setting state while rendering makes React render again at once, without first showing the
  // older order. The comparison is what ends this: on the second pass both are the same object.
  // States other than a success leave the kept order alone.
  if (state instanceof OrderSuccess && state.order !== order) setOrder(state.order);
  return { order, failure: state instanceof OrderFailure ? state.exception.failure : undefined };
}

/**
 * The first match wins. A courier that is none of these, or no courier, gives undefined, and the
 * view then shows an empty page rather than an error.
 */
function viewFor({ courier }: Order) {
  if (courier?.isBoxNow) return ShipmentInstructionsBoxNow;
  if (courier?.isSpeedy) return ShipmentInstructionsSpeedy;
  return courier?.isGenikiTaxydromiki ? ShipmentInstructionsGenikiTaxydromiki : undefined;
}

const styles = StyleSheet.create({
  sheet: { flexShrink: 1 },
  content: { gap: 12, padding: 16 },
});
