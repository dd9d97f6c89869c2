/*
 * Small pieces that the couriers' instructions share, so that numbers, headings and phone links
 * look and behave alike in each.
 */
import { t } from "@/app/common/t";
import { AppRouter } from "@/app/routing/app_router";
import type { Order } from "@/core/data/models/order";
import type { ShippingInstructions } from "@/core/data/models/voucher";
import { Bold } from "@/packages/zarnel_ui/bold";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZText } from "@/packages/zarnel_ui/z_text";

export interface InstructionsProps {
  order: Order;
  instructions: ShippingInstructions;
}

/**
 * The default covers an undefined number, so callers can pass the field of a parcel that doesn't
 * exist yet. The text is selectable so that the number can be copied.
 */
export const TrackingNumberLabel = ({ trackingNumber = "-" }: { trackingNumber?: string }) => (
  <ZText selectable>
    {t("tracking_number")}: <Bold text={trackingNumber} />
  </ZText>
);

export const InstructionsLabel = ({ text }: { text: string }) => (
  <ZText role="heading" aria-level={3} type="titleSmall">
    {text}
  </ZText>
);

export const PhoneLink = ({ phone }: { phone: string }) => (
  <LinkTextSpan text={phone} onTap={() => AppRouter.openInContactDetails(phone)} />
);
