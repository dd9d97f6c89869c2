import { StyleSheet, View } from "react-native";
import { t, tHtml } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import type { Order } from "@/core/data/models/order";
import type { RefundRequest } from "@/core/data/models/refund_request";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { TranslationButton } from "@/packages/zarnel_ui/buttons/translation_button";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { RefundRequestTranslationCubit } from "./refund_request_translation_cubit";

interface RefundRequestInfoDetailsProps {
  isSeller: boolean;
  order: Order;
  refundRequest: RefundRequest;
}

export function RefundRequestInfoDetails(props: RefundRequestInfoDetailsProps) {
  const { order, refundRequest } = props;
  const create = provide(
    RefundRequestTranslationCubit,
    () => new RefundRequestTranslationCubit(order.id, refundRequest),
  );
  return (
    <Provide all={[create]}>
      <Details {...props} />
    </Provide>
  );
}

function Details({ isSeller, order, refundRequest }: RefundRequestInfoDetailsProps) {
  const { showMessage = "", showResponseMessage = "" } = useBlocState(
    RefundRequestTranslationCubit,
  );
  useBlocListener(RefundRequestTranslationCubit, (_, { error }) => {
    if (error) tellFailure(error);
  });
  const { status, seller, buyer } = order;
  const args = [isSeller ? buyer.name : seller.name];
  return (
    <View style={styles.column}>
      {refundRequest.hasMessage && (
        <>
          <ZHtml
            html={tHtml(isSeller ? "reason_seller_explanation" : "reason_buyer_explanation", {
              args,
            })}
          />
          <ZarnelCard.warning text={showMessage} />
          {isSeller && refundRequest.showTranslateButtonToSeller && <TranslationToggle />}
        </>
      )}
      {status === "refund_requested" && (
        <>
          {isSeller && (
            <View>
              <ZText>{t("seller_can_do_following_seller_explanation")}</ZText>
              <ZText>{`• ${t("approve_refund_request_seller_explanation", { args })}`}</ZText>
              <ZText>{`• ${t("reject_refund_request_seller_explanation")}`}</ZText>
            </View>
          )}
          <ZHtml
            html={tHtml(
              isSeller
                ? "refund_request_expiration_seller_warning_explanation"
                : "refund_request_expiration_buyer_warning_explanation",
              { args },
            )}
          />
        </>
      )}
      {order.had("return_shipment_requested") && (
        <>
          <ZHtml
            html={tHtml(
              isSeller ? "was_approved_seller_explanation" : "was_approved_buyer_explanation",
              { args },
            )}
          />
          {refundRequest.responseMessage && (
            <>
              <ZHtml
                html={tHtml(isSeller ? "comment_seller_explanation" : "comment_buyer_explanation", {
                  args,
                })}
              />
              <ZarnelCard.warning text={showResponseMessage} />
              {!isSeller && refundRequest.showTranslateButtonToBuyer && <TranslationToggle />}
            </>
          )}
        </>
      )}
      {order.had("refund_request_disputed") && !order.had("refund_request_expired") && (
        <>
          <ZHtml
            html={tHtml(
              isSeller ? "was_rejected_seller_explanation" : "was_rejected_buyer_explanation",
              { args },
            )}
          />
          {order.isStatusDisputePending && <ZText>{t("refund_request_is_looked_into")}</ZText>}
        </>
      )}
    </View>
  );
}

function TranslationToggle() {
  const cubit = useBloc(RefundRequestTranslationCubit);
  const { isTranslating, isTranslated } = useBlocState(cubit);
  return (
    <TranslationButton
      isInline={false}
      isLoading={isTranslating}
      isTranslationHidden={!isTranslated}
      onTap={() =>
        isTranslated ? cubit.clearTranslation() : void cubit.translateRefundRequestMessage()
      }
    />
  );
}

const styles = StyleSheet.create({ column: { gap: 12 } });
