/*
 * Shows one order from the first tap to its timeline, and reacts to what happens to it meanwhile.
 * OrderPage creates the containers, and OrderView picks between a loading page, an error and the
 * frame with the timeline, depending on the state of OrderBloc. Changes are asked for by adding
 * events to that bloc, and the new state comes back through the hooks and listeners here.
 * Messages, the menu's counts and the payment result are handled by hooks without output of their
 * own. Refs in the timeline carry the scroll position, height and focus over a reload.
 */
import { type RefObject, useEffect, useRef, useState } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { PaymentProcessing } from "@/app/payment/processing/payment_processing";
import { EnsurePaymentProfileLoaded } from "@/app/payment/profile/ensure_payment_profile_loaded";
import { AppRouter } from "@/app/routing/app_router";
import { useRouteObserver } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshIndicators } from "@/app/session/authentication_event";
import type { Order } from "@/core/data/models/order";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LoadingPage } from "@/packages/zarnel_ui/feedback/loading_page";
import { byItself } from "@/packages/zarnel_ui/feedback/next_try";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { hearingFocus, returnFocus } from "@/packages/zarnel_ui/overlays/focus";
import { isAnyInSight, openOverlays } from "@/packages/zarnel_ui/overlays/open_overlays";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { useScroll, useScrolled } from "@/packages/zarnel_ui/scrolling/scroll";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { mainTheme } from "@/packages/zarnel_ui/tokens/theme";
import { UnseenNews } from "@/packages/zarnel_ui/unseen_news";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { MeetInPersonCubit } from "./meeting/meet_in_person_cubit";
import { OrderBloc } from "./order_bloc";
import { NavigateToConversationRequested, RefreshOrder } from "./order_event";
import { OrderFrame } from "./order_frame";
import { OrderFailure, type OrderPreview, OrderSuccess } from "./order_state";
import { ShipmentRequestPendingCubit } from "./shipping/by_hand/shipment_request_pending_cubit";
import { currentTitle, TimelineList } from "./timeline/timeline_list";

interface OrderPageProps {
  orderId: string;
  /** Set when the buyer has begun to pay just now. */
  paymentInitiated?: boolean;
  /** The entry of a list that was tapped. */
  orderLite?: OrderPreview;
}

/**
 * OrderBloc starts from the tapped entry, if there is one, so the frame can be drawn before the
 * order has arrived. The two cubits are built on that same bloc and look it up with read, so all
 * three work on one order.
 */
export function OrderPage({ orderId, paymentInitiated = false, orderLite }: OrderPageProps) {
  return (
    <Provide
      all={[
        provide(
          OrderBloc,
          (read) => new OrderBloc(orderId, read(AuthenticationBloc).state.getUser, orderLite),
          { atOnce: true },
        ),
        provide(MeetInPersonCubit, (read) => new MeetInPersonCubit(read(OrderBloc))),
        provide(
          ShipmentRequestPendingCubit,
          (read) => new ShipmentRequestPendingCubit(read(OrderBloc)),
        ),
      ]}
    >
      <View style={styles.page}>
        <EnsurePaymentProfileLoaded>
          {() => <OrderView paymentInitiated={paymentInitiated} />}
        </EnsurePaymentProfileLoaded>
      </View>
    </Provide>
  );
}

function OrderView({ paymentInitiated }: { paymentInitiated: boolean }) {
  const bloc = useBloc(OrderBloc);
  const state = useBlocState(OrderBloc);
  const { preview, otherUser } = state;
  // These hooks stand above the early returns because React needs the same hooks in the same order
  // on each render.
  useOrderMessages();
  useUserIndicatorsRefresh();
  usePaymentResult(paymentInitiated);
  useRouteObserver({}); // Whoever turns back from the sign-in isn't led there again.

  const refresh = () => bloc.add(new RefreshOrder());
  const failure = state instanceof OrderFailure && (
    <RetryBlock message={state.exception.failure.getError} onRetry={byItself} />
  );
  // Without a preview there is nothing to fill the frame with. A failure then needs its own app
  // bar, while further down it takes the timeline's place inside the frame.
  if (!preview || !otherUser) {
    if (!failure) return <LoadingPage />;
    return (
      <>
        <ZAppBar title={t("order")} />
        {failure}
      </>
    );
  }
  // Conversation and refresh are offered only for a loaded order. While loading or after a failure
  // the callbacks are undefined, which takes the messages button away.
  const isLoaded = state instanceof OrderSuccess;
  return (
    <>
      <OrderNews />
      <OrderFrame
        orderId={bloc.orderId}
        itemBundle={preview.itemBundle}
        otherUser={otherUser}
        onConversation={
          isLoaded ? () => bloc.add(new NavigateToConversationRequested()) : undefined
        }
        onRefresh={isLoaded ? async () => refresh() : undefined}
      >
        {failure || <OrderTimeline />}
      </OrderFrame>
    </>
  );
}

/** The other person can move the order on while somebody looks at it. */
function OrderNews() {
  const state = useBlocState(OrderBloc);
  const [title, setTitle] = useState("");
  if (state instanceof OrderSuccess) {
    const current = currentTitle(state.order, state.isBuyer ? "buyer" : "seller");
    // Setting state while rendering is allowed here because the comparison ends it: the next pass
    // finds both titles equal. Loading and failure leave the title alone, so a reload that brings
    // the same step changes nothing in the text.
    if (current !== title) setTitle(current);
  }
  return <UnseenNews text={title} />;
}

/** The page opens at the step that the order has come to, and keeps its place when the order is loaded anew. */
function OrderTimeline() {
  const state = useBlocState(OrderBloc);
  const scroll = useScroll();
  // Until then nobody knows what the bar would hide.
  const isBarMeasured = useScrolled(({ bar }) => bar > 0);
  // Points at the spinner's box while loading and is handed to TimelineList afterwards, so
  // scrolling and focus can use one ref for both.
  const currentStep = useRef<View>(null);
  // These refs last through a reload, since the component stays mounted. A failure replaces it
  // with the retry block, so after that they start afresh and the page scrolls to the current step
  // once more.
  const hasOpened = useRef(false);
  const height = useRef(0);
  const order = state instanceof OrderSuccess ? state.order : undefined;

  const focus = useFocusOnStep(order, currentStep);

  // Scrolls once, as soon as both the order and the height of the bar are known. The flag is set
  // before the frame is requested, so a rerun of the effect can't ask a second time. Waiting for a
  // frame gives the timeline time to be laid out.
  useEffect(() => {
    if (!order || !isBarMeasured || hasOpened.current) return;
    hasOpened.current = true;
    requestAnimationFrame(() => scroll.bringIntoView(currentStep.current, "top"));
  }, [order, isBarMeasured, scroll]);

  if (!order) {
    // Puts the spinner where the user is looking, not at the top of a long timeline. Scrolled to
    // 300 with a header of 80, the padding is 220; scrolled to 50 it would be -30 and is held at
    // 0.
    const seenFrom = Math.max(0, scroll.offset - scroll.header);
    // The height last measured is kept as a minimum, so the page doesn't shrink and lose its
    // scroll position while the order is away. It is 0 on the first load. The key makes React
    // mount a separate view here instead of turning the timeline's view into this one.
    return (
      <View key="loading" style={{ minHeight: height.current, paddingTop: seenFrom }}>
        <View
          ref={currentStep}
          tabIndex={-1}
          importantForAccessibility="yes"
          style={styles.spinner}
        >
          <Spinner />
        </View>
      </View>
    );
  }
  // Somebody who is neither buyer nor seller has no role to show a timeline for.
  if (!state.isBuyer && !state.isSeller) return null;
  return (
    <View
      {...focus}
      onLayout={({ nativeEvent }) => {
        height.current = nativeEvent.layout.height;
      }}
    >
      <TimelineList
        order={order}
        role={state.isBuyer ? "buyer" : "seller"}
        currentStep={currentStep}
      />
    </View>
  );
}

/**
 * Keyboard and screen reader go on at the step that the order has come to, after a button of the timeline has moved
 * it on. Until it is loaded they wait in its place. Gives props for the timeline.
 */
function useFocusOnStep(order: Order | undefined, step: RefObject<View | null>): ViewProps {
  // The order that was on screen when focus was last heard in the timeline, or undefined when
  // nothing has to be restored.
  const left = useRef<Order>(undefined);
  const isCovered = useBlocState(openOverlays, isAnyInSight);
  useEffect(() => {
    // Example: focus is heard while order A is shown, so left is A. The reload makes order
    // undefined, which differs from A, and focus goes to the spinner. Then B arrives, left is
    // cleared and focus goes to B's current step. Orders are compared by identity. While an
    // overlay is in sight nothing moves; the effect runs again once isCovered changes.
    if (!left.current || left.current === order || isCovered) return;
    // Cleared only when a new order is there. Clearing it during loading would leave focus on the
    // spinner that is about to vanish.
    if (order) left.current = undefined;
    returnFocus(step.current);
  }, [order, isCovered, step]);
  return hearingFocus(() => {
    left.current = order;
  });
}

/** Says what was done, and leads on from there. */
function useOrderMessages(): void {
  const bloc = useBloc(OrderBloc);
  // One state can carry several of these fields, so each is checked on its own and not as
  // alternatives.
  useBlocListener(bloc, (_, state) => {
    const { navigateToConversation, conversationFailure } = state;
    if (navigateToConversation) {
      // In the conversation the two can move the order on as well.
      const refresh = () => bloc.add(new RefreshOrder());
      void AppRouter.goToConversation(navigateToConversation).then(refresh);
    }
    if (conversationFailure) tellFailure(conversationFailure);
    const say = (message: string) => ZarnelSnackbar.success(message, { durationInMs: 10_000 });
    if (state.paymentRequestCancelled) say(t("order_payment_request_cancelled_successfully"));
    if (state.paymentRequestRejected) say(t("order_payment_request_rejected_successfully"));
  });
  useBlocListener(MeetInPersonCubit, (_, { error }) => {
    if (error) tellFailure(error);
  });
  useBlocListener(ShipmentRequestPendingCubit, (_, { error, isShipmentRejected }) => {
    if (error) tellFailure(error);
    if (isShipmentRejected) {
      ZarnelSnackbar.success(t("order_shipment_request_rejected"), { durationInMs: 10_000 });
    }
  });
}

/** The menu counts the orders that are under way. */
function useUserIndicatorsRefresh(): void {
  const session = useBloc(AuthenticationBloc);
  const wasActive = useRef<boolean>(undefined);
  useBlocListener(OrderBloc, (_, state) => {
    // Loading and failure states are passed over, so wasActive still holds the value from before a
    // reload when the next order arrives.
    if (!(state instanceof OrderSuccess)) return;
    const { isActive } = state.order;
    // True only when the value has flipped. At first wasActive is undefined, which equals neither
    // true nor false, so the first load asks for nothing. Going from true to false gives true ===
    // !false, and the indicators are refreshed.
    if (wasActive.current === !isActive) session.add(new RefreshIndicators());
    wasActive.current = isActive;
  });
}

/** Whoever comes here from paying is told how it ended. */
function usePaymentResult(paymentInitiated: boolean): void {
  const bloc = useBloc(OrderBloc);
  // The order is fetched again after the payment view has finished, since the state loaded before
  // may still be the one from before the payment. The dependencies keep a plain rerender from
  // showing that view again.
  useEffect(() => {
    if (!paymentInitiated) return;
    void PaymentProcessing.show(bloc.orderId).then(() => bloc.add(new RefreshOrder()));
  }, [paymentInitiated, bloc]);
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: mainTheme.scaffoldBackgroundColor },
  spinner: { marginTop: 80 },
});
