import type { Ref } from "react";
import { StyleSheet, View } from "react-native";
import { t, tHtml } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import type { Order } from "@/core/data/models/order";
import { useBloc } from "@/packages/bloc/provide";
import { ActionButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { OrderBloc } from "../order_bloc";
import { RefreshOrder } from "../order_event";
import { buyerSteps } from "./buyer_steps";
import { ExpiresInWidget, WarningBox } from "./deadlines";
import { OrderTimelineTile } from "./order_timeline_tile";
import { sellerSteps } from "./seller_steps";
import type { StepLook, StepLooks, StepPartProps } from "./step_look";
import { type Step, type StepName, timelineOf } from "./timeline";

const looks: Record<StepPartProps["role"], Partial<StepLooks<StepName>>> = {
  buyer: buyerSteps,
  seller: sellerSteps,
};

interface TimelineListProps extends StepPartProps {
  /** The step that the order has come to. */
  currentStep?: Ref<View>;
}

export function TimelineList({ order, role, currentStep }: TimelineListProps) {
  const { steps, reached, current } = timelineOf(order, role);
  const { id: reviewRequestId, isPending } = order.userReviewRequest ?? {};
  return (
    <View style={styles.list}>
      {isPending && reviewRequestId && <UserReviewRequest reviewRequestId={reviewRequestId} />}
      {order.isUnsupportedStatusInTransaction && (
        <ZarnelCard.warning
          text={t("unsupported_order_status")}
          textStyle={styles.centred}
          style={styles.aboveSteps}
        />
      )}
      <View>
        {steps.map((step, index) => (
          <StepTile
            // biome-ignore lint/suspicious/noArrayIndexKey: a step is its place
            key={index}
            ref={step === reached && current !== undefined ? currentStep : undefined}
            step={step}
            order={order}
            role={role}
            isLast={index === steps.length - 1}
          />
        ))}
      </View>
    </View>
  );
}

interface StepTileProps extends StepPartProps {
  ref?: Ref<View>;
  step: Step;
  isLast: boolean;
}

function StepTile({ ref, step: { name, number }, order, role, isLast }: StepTileProps) {
  const look = lookOf(name, order, role);
  if (!look) return null;
  const { status, title, text, args, isWarning, Notice, deadline, Actions } = look;
  const otherName = (role === "buyer" ? order.seller : order.buyer).name;
  const html = tHtml(text, { args: args?.map((each) => each ?? "-") ?? [otherName] });
  return (
    <OrderTimelineTile ref={ref} index={number} title={t(title)} status={status} isLast={isLast}>
      {isWarning ? <WarningBox html={html} /> : <ZHtml html={html} />}
      {Notice && <Notice order={order} role={role} />}
      {deadline && order.expiresAt && (
        <ExpiresInWidget
          text={tHtml(deadline, { args: [otherName] })}
          expiresAt={order.expiresAt}
        />
      )}
      {Actions && <Actions order={order} role={role} />}
    </OrderTimelineTile>
  );
}

function lookOf(name: StepName, order: Order, role: StepPartProps["role"]): StepLook | undefined {
  const look = looks[role][name];
  return typeof look === "function" ? look(order) : look;
}

/** Gives the name of the step that the order has come to. */
export function currentTitle(order: Order, role: StepPartProps["role"]): string {
  const { reached } = timelineOf(order, role);
  const title = reached && lookOf(reached.name, order, role)?.title;
  return title ? t(title) : "";
}

/** Invites the reader to say how the purchase went. */
function UserReviewRequest({ reviewRequestId }: { reviewRequestId: string }) {
  const bloc = useBloc(OrderBloc);
  const review = async () => {
    await push("/review_request", { reviewRequestId }).result;
    bloc.add(new RefreshOrder());
  };
  return (
    <View style={[styles.aboveSteps, styles.review]}>
      <ZText>{t("order_transaction_review_prompt")}</ZText>
      <ActionButton label={t("review")} onPress={() => void review()} />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 12, paddingTop: 12, paddingRight: 16, paddingBottom: 24, paddingLeft: 4 },
  centred: { textAlign: "center" },
  aboveSteps: { marginLeft: 12 },
  review: { gap: 12, padding: 16, borderRadius: 6, backgroundColor: colors.white },
});
