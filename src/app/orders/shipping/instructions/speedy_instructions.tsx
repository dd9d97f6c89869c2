/*
 * Lists what to do with a parcel that goes through Speedy: its number, a weight limit if there is
 * one, three numbered steps and the ways to track it or get help. Everything is read from the
 * order and the instructions at the start, with empty fallbacks, so missing data shortens the page
 * instead of breaking it. Links without an address stay as plain words within their sentence.
 */
import { Fragment } from "react";
import { t } from "@/app/common/t";
import { AppRouter } from "@/app/routing/app_router";
import { lookupPlural } from "@/packages/localization/localization";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { InstructionTile, PageLink } from "../instruction_tile";
import {
  InstructionsLabel,
  type InstructionsProps,
  PhoneLink,
  TrackingNumberLabel,
} from "./instructions_parts";

/** The parcel is handed over at an office. */
export function ShipmentInstructionsSpeedy({ order, instructions }: InstructionsProps) {
  // Without a parcel all three are undefined: the number shows as "-", the voucher's link is plain
  // text and the tracking paragraph is left out.
  const { trackingNumber, courierTrackingUrl, voucherUrl } = order.shipmentParcel ?? {};
  // The empty list as default lets the length be checked and the phones be sliced without a
  // further test.
  const { discoverPointsUrl, phones = [] } = order.courier?.metadata ?? {};
  // The limit goes to lookupPlural as a number, because the wording depends on it. Only undefined
  // means that there is no limit.
  const { weight } = instructions.parcelMeasurementLimits;
  // The branch finder and the tracking page open in an external application, while the voucher
  // keeps PageLink's default, the web view. At most two phones are shown, with a comma before the
  // second: of three, the first two appear and the third is dropped. Each phone is also its React
  // key, so the two have to differ.
  return (
    <>
      <TrackingNumberLabel trackingNumber={trackingNumber} />
      {weight !== undefined && (
        <ZText>
          {lookupPlural("speedy_shipping_instructions.locker_weight_instruction", weight)}
        </ZText>
      )}
      <InstructionsLabel text={t("speedy_shipping_instructions.what_to_do_now")} />
      <InstructionTile
        number={1}
        picture="assets/images/integrated_shipment_instructions/integrated_shipment_instructions_1.jpg"
      >
        {t("speedy_shipping_instructions.take_picture")}
      </InstructionTile>
      <InstructionTile
        number={2}
        picture="assets/images/integrated_shipment_instructions/integrated_shipment_instructions_2.jpg"
      >
        {t("speedy_shipping_instructions.package_item_instruction")}
      </InstructionTile>
      <InstructionTile
        number={3}
        picture="assets/images/speedy/integrated_shipment_instructions_3.jpg"
      >
        <ZText>
          {t("speedy_shipping_instructions.visit_nearest_branch.part1")}{" "}
          <PageLink
            text={t("speedy_shipping_instructions.visit_nearest_branch.part2")}
            url={discoverPointsUrl}
            open={AppRouter.openInExternalApplication}
          />{" "}
          {t("speedy_shipping_instructions.visit_nearest_branch.part3")}{" "}
          <PageLink
            text={t("speedy_shipping_instructions.visit_nearest_branch.part4")}
            url={voucherUrl}
          />{" "}
          {t("speedy_shipping_instructions.visit_nearest_branch.part5")}
        </ZText>
      </InstructionTile>
      <ZText>{t("speedy_shipping_instructions.check_email")}</ZText>
      {courierTrackingUrl && (
        <ZText>
          {t("speedy_shipping_instructions.did_you_ship_it.text")}{" "}
          <PageLink
            text={t("speedy_shipping_instructions.did_you_ship_it.link")}
            url={courierTrackingUrl}
            open={AppRouter.openInExternalApplication}
          />
        </ZText>
      )}
      {phones.length > 0 && (
        <ZText>
          {t("speedy_shipping_instructions.help")}{" "}
          {phones.slice(0, 2).map((phone, index) => (
            <Fragment key={phone}>
              {index > 0 && ", "}
              <PhoneLink phone={phone} />
            </Fragment>
          ))}
          .
        </ZText>
      )}
    </>
  );
}
