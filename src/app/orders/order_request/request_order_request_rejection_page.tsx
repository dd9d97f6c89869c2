/*
 * Shows the sheet in which a seller picks a reason for rejecting an order and sends it. Each
 * opening creates its own OrderRejectionCubit, which the parts of the sheet share: Reasons writes
 * the choice into it, Rejection submits it and listens for the outcome. Success is announced and
 * closes the sheet, while a failure is told and leaves it open with what was entered. Two refs let
 * the submit button reach the text field and the scrolling part.
 */
import { type Ref, useRef } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ActionButton, InfoButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { ButtonRow } from "@/packages/zarnel_ui/buttons/button_row";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import {
  CustomTextFormField,
  type TextFieldHandle,
} from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { useCloseOverlay, useKeptOpen } from "@/packages/zarnel_ui/overlays/close_overlay";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { OrderSheet, showOrderSheet } from "../order_sheet";
import {
  BINOrderRejectionReasons,
  MIPOrderRejectionReasons,
  OrderRejectionCubit,
} from "./order_rejection_cubit";

interface Props {
  orderId: string;
  /** Set when the two would meet. */
  isMip: boolean;
}

/** Asks the seller why he declines an order. */
export function RequestOrderRequestRejectionPage({ orderId, isMip }: Props) {
  return (
    <Provide all={[provide(OrderRejectionCubit, () => new OrderRejectionCubit(orderId))]}>
      <Rejection isMip={isMip} />
    </Provide>
  );
}

// Hung on the component so that callers need only this one name. The promise it returns lets them
// wait for the sheet to be done, as OrderRequestButtons does before it refreshes the order.
RequestOrderRequestRejectionPage.showBottomSheet = (props: Props) =>
  showOrderSheet(() => <RequestOrderRequestRejectionPage {...props} />).result;

function Rejection({ isMip }: Pick<Props, "isMip">) {
  const cubit = useBloc(OrderRejectionCubit);
  const isSubmitting = useBlocState(cubit, (state) => state.isSubmitting);
  const ownReason = useRef<TextFieldHandle>(null);
  const scrollingPart = useRef<ScrollView>(null);
  const close = useCloseOverlay();
  // The sheet is held open only while the request runs; Cancel loses its handler for the same
  // time. Otherwise the seller could leave without learning whether the rejection went through.
  useKeptOpen(isSubmitting);
  // A failed request has no submitted flag, so the listener stops after telling the error and the
  // seller can try again.
  useBlocListener(cubit, (_, { apiExceptionError: error, submitted }) => {
    if (error) tellFailure(error);
    if (!submitted) return;
    ZarnelSnackbar.success(t("order_request_rejected_successfully"), { durationInMs: 5000 });
    close();
  });
  // The cubit validates before its first await, so the error can be read on the next line without
  // waiting for the promise. This works only as long as the update methods clear old errors.
  const submit = () => {
    void cubit.submitOrderRejection();
    if (!cubit.state.validationError) return;
    // The field exists only while "other" is chosen. With no reason selected the ref is null,
    // nothing is focused, and scrolling alone brings the message into sight.
    ownReason.current?.focus();
    // What is missing is told at the end, as soon as that is drawn.
    requestAnimationFrame(() => scrollingPart.current?.scrollToEnd());
  };
  return (
    <OrderSheet
      title={t("order_reject_transaction")}
      scrollingPart={scrollingPart}
      bottom={
        <ButtonRow>
          <InfoButton label={t("cancel")} onPress={isSubmitting ? undefined : () => close()} />
          <ActionButton label={t("submit")} isLoading={isSubmitting} onPress={submit} />
        </ButtonRow>
      }
    >
      <Explanation isMip={isMip} />
      <Reasons isMip={isMip} ownReason={ownReason} />
    </OrderSheet>
  );
}

/** Says what the seller would miss. */
function Explanation({ isMip }: Pick<Props, "isMip">) {
  const learnMore = () =>
    openArticle(isMip ? Links.iAmSellerMipEscrow : Links.iAmSellerShipmentEscrow);
  // The line breaks are given as a string because JSX would swallow real ones; they set the second
  // paragraph apart within the same text.
  return (
    <ZarnelCard.warning
      text={
        <ZText>
          {t("order_request_rejection.explanation_1")}{" "}
          <LinkTextSpan text={t("learn_more")} onTap={learnMore} />
          {"\n\n"}
          {isMip
            ? t("order_request_rejection.explanation_2.mip")
            : t("order_request_rejection.explanation_2.bin")}
        </ZText>
      }
    />
  );
}

interface ReasonsProps extends Pick<Props, "isMip"> {
  /** The field for a reason that isn't in the list. */
  ownReason: Ref<TextFieldHandle>;
}

function Reasons({ isMip, ownReason }: ReasonsProps) {
  const cubit = useBloc(OrderRejectionCubit);
  const { rejectionReason, freeText, validationError } = useBlocState(cubit);
  // The list has to match the kind of order: shipping the item as a parcel is a reason against a
  // meeting, and meeting the buyer is one against a shipment.
  const reasons = isMip ? MIPOrderRejectionReasons : BINOrderRejectionReasons;
  const question = t("order_request_rejection.explain_why_rejecting");
  // An error shows up in one of two places. With no reason chosen it is the alert below the list;
  // with "other" chosen it belongs to the text field. The conditions exclude each other, so it
  // isn't shown twice. The fallback to an empty string keeps the field controlled before anything
  // is typed.
  return (
    <View>
      <ZText type="titleSmall">{question}</ZText>
      <RadioGroup label={question}>
        {reasons.map((reason) => (
          <RadioButton
            key={reason}
            value={reason}
            groupValue={rejectionReason}
            onChanged={() => cubit.updateRejectionReason(reason)}
            label={t(reason)}
          />
        ))}
      </RadioGroup>
      {rejectionReason === "other" && (
        <CustomTextFormField
          ref={ownReason}
          label={t("rejection_reason_free_text")}
          value={freeText ?? ""}
          onChange={(text) => cubit.updateRejectionReasonFreeText(text)}
          errorText={validationError && t(validationError)}
          autocorrect={false}
          minLines={5}
          maxLines={20}
        />
      )}
      {!rejectionReason && validationError && (
        <ZText role="alert" type="bodySmall" style={styles.error}>
          {t(validationError)}
        </ZText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ error: { color: colors.error } });
