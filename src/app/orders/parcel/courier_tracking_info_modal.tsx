import { t, tHtml } from "@/app/common/t";
import { AppRouter } from "@/app/routing/app_router";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import type { ShipmentParcel } from "@/core/data/models/parcel";
import { Bold } from "@/packages/zarnel_ui/bold";
import { InfoButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { OrderSheet } from "../order_sheet";

interface CourierTrackingInfoModalProps {
  parcel: ShipmentParcel;
  courierName?: string;
  /** What the buyer paid for the parcel. */
  shippingCost?: MoneyAmount;
  onWrongTrackingNumber?: () => void;
}

export function CourierTrackingInfoModal({
  parcel: { trackingNumber = "-", courierTrackingUrl },
  courierName = "-",
  shippingCost,
  onWrongTrackingNumber,
}: CourierTrackingInfoModalProps) {
  const close = useCloseOverlay();
  const correct = () => {
    close();
    onWrongTrackingNumber?.();
  };
  return (
    <OrderSheet
      title={t("order_courier_details")}
      bottom={
        (courierTrackingUrl || onWrongTrackingNumber) && (
          <>
            {courierTrackingUrl && (
              <InfoButton
                isFullWidth
                label={t("courier_page")}
                onPress={() => AppRouter.openInExternalWebView(courierTrackingUrl)}
              />
            )}
            {onWrongTrackingNumber && (
              <TextLink
                text={t("is_tracking_number_wrong")}
                onTap={correct}
                style={{ marginTop: 12 }}
              />
            )}
          </>
        )
      }
    >
      <ZText>
        {t("order_courier_tracking_info_delivery_company")} <Bold text={`${courierName}.`} />
      </ZText>
      <ZText selectable>
        {t("order_courier_tracking_info_label")} <Bold text={`${trackingNumber}.`} />
      </ZText>
      {shippingCost && (
        <ZHtml
          style={textTheme.bodyMedium}
          html={tHtml("buyer_paid_for_shipment", { args: [shippingCost.amountInEuroFormatted] })}
        />
      )}
    </OrderSheet>
  );
}
