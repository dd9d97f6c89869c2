/*
 * Lists what to do with a parcel that goes through Geniki Taxydromiki, from the number and limits
 * down to four numbered steps and the contact lines. Whether the order has a parcel yet decides
 * the top of the page: either its number or a notice about the label. The office comes from the
 * delivery address and the phone from the courier, and the paragraphs that depend on them appear
 * only when they are there.
 */
import { t } from "@/app/common/t";
import { Bold } from "@/packages/zarnel_ui/bold";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { InstructionTile, PageLink } from "../instruction_tile";
import { InstructionsLabel, type InstructionsProps, PhoneLink } from "./instructions_parts";

/** The parcel is handed over at the office that the seller chose. Its label may take a while. */
export function ShipmentInstructionsGenikiTaxydromiki({ order, instructions }: InstructionsProps) {
  // The parcel itself is the switch, not its number: a parcel without a number shows "-", and the
  // notice appears only when there is no parcel. In that case the label link in the third step is
  // plain text too.
  const { shipmentParcel: parcel, courier, deliveryAddress } = order;
  // Compared with undefined below, so a limit of 0 still counts as one. A bare truth test would
  // put the 0 itself among the views, and React Native doesn't accept text outside a text element.
  const { weight } = instructions.parcelMeasurementLimits;
  // Used twice with different fallbacks: its own paragraph disappears without an office, while the
  // fourth step keeps its sentence and shows "-".
  const office = deliveryAddress?.dropoffPointAddress;
  // Any gap on the way, an empty list included, gives undefined and so no phone line at the end.
  const phone = courier?.metadata?.phones?.[0];
  // The tracking address is opened as it stands, so its link doesn't depend on the tracking
  // number, unlike the one for Box Now.
  return (
    <>
      {parcel && (
        <ZText selectable>
          {t("shipping_instructions_geniki_taxydromiki.tracking_number")}{" "}
          <Bold text={parcel.trackingNumber ?? "-"} />
        </ZText>
      )}
      {weight !== undefined && (
        <ZText>
          {t("shipping_instructions_geniki_taxydromiki.shipping_voucher_valid_for_parcel_of")}{" "}
          <Bold text={t("shipping_instructions_geniki_taxydromiki.kg", { args: [weight] })} />.
        </ZText>
      )}
      {office && (
        <ZText>
          <Bold text={t("shipping_instructions_geniki_taxydromiki.drop_off_parcel_at_gt_point")} />{" "}
          {office}.
        </ZText>
      )}
      {!parcel && (
        <ZarnelCard.info
          text={t("shipping_instructions_geniki_taxydromiki.shipping_label_notice")}
        />
      )}
      <InstructionsLabel text={t("shipping_instructions_geniki_taxydromiki.what_to_do_now")} />
      <InstructionTile
        number={1}
        picture="assets/images/integrated_shipment_instructions/integrated_shipment_instructions_1.jpg"
      >
        {t("shipping_instructions_geniki_taxydromiki.take_picture")}
      </InstructionTile>
      <InstructionTile
        number={2}
        picture="assets/images/integrated_shipment_instructions/integrated_shipment_instructions_2.jpg"
      >
        {t("shipping_instructions_geniki_taxydromiki.package_item_instruction")}
      </InstructionTile>
      <InstructionTile
        number={3}
        picture="assets/images/geniki_taxydromiki/integrated_shipment_instructions_3.jpg"
      >
        <ZText>
          {t("shipping_instructions_geniki_taxydromiki.shipping_label_received_1")}{" "}
          <PageLink
            text={t("shipping_instructions_geniki_taxydromiki.shipping_label_received_2")}
            url={parcel?.voucherUrl}
          />
          , {t("shipping_instructions_geniki_taxydromiki.shipping_label_received_3")}
        </ZText>
      </InstructionTile>
      <InstructionTile
        number={4}
        picture="assets/images/geniki_taxydromiki/integrated_shipment_instructions_4.jpg"
      >
        <ZText>
          {t("shipping_instructions_geniki_taxydromiki.go_to_office")} <Bold text={office ?? "-"} />{" "}
          {t("shipping_instructions_geniki_taxydromiki.drop_off_parcel")}
        </ZText>
      </InstructionTile>
      <ZText>{t("shipping_instructions_geniki_taxydromiki.footer_note")}</ZText>
      {parcel?.courierTrackingUrl && (
        <ZText>
          {t("shipping_instructions_geniki_taxydromiki.did_you_ship_it")}{" "}
          <PageLink
            text={t("shipping_instructions_geniki_taxydromiki.track_your_parcel")}
            url={parcel.courierTrackingUrl}
          />
        </ZText>
      )}
      {phone && (
        <ZText>
          {t("shipping_instructions_geniki_taxydromiki.footer_note_2")} <PhoneLink phone={phone} />
        </ZText>
      )}
    </>
  );
}
