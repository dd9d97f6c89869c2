/*
 * Lists what to do with a parcel that is sent through Box Now: its number, the locker's limits,
 * five numbered steps and, where the data allows, tracking and support. The main component reads
 * the order once for its own steps and hands the same props to two helpers, which work out the
 * locker text and the second step. Data that is missing never stops the page: a value becomes "-",
 * a link becomes plain words, and the closing paragraphs are left out.
 */
import { t } from "@/app/common/t";
import { Bold } from "@/packages/zarnel_ui/bold";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { InstructionTile, PageLink } from "../instruction_tile";
import {
  InstructionsLabel,
  type InstructionsProps,
  TrackingNumberLabel,
} from "./instructions_parts";

/** The parcel goes into a locker, whose door opens with the parcel's number. */
export function ShipmentInstructionsBoxNow(props: InstructionsProps) {
  // The empty object lets the fields be taken apart when there is no parcel yet. Both are then
  // undefined, and the label and the fourth step show "-" for the number.
  const { courier, shipmentParcel } = props.order;
  const { trackingNumber, courierTrackingUrl } = shipmentParcel ?? {};
  // Takes the first phone only. No courier, no metadata, no list and an empty list all end in an
  // undefined phone, which drops the support line at the end.
  const { discoverPointsUrl, phones: [phone] = [] } = courier?.metadata ?? {};
  // The number 2 is absent from the tiles below because LabelInstruction draws that one; it has to
  // stay between 1 and 3. The tracking paragraph needs both the address and the number, since its
  // link is put together from the two.
  return (
    <>
      <TrackingNumberLabel trackingNumber={trackingNumber} />
      <LockerSizeInstruction {...props} />
      <InstructionsLabel text={t("boxnow_shipping_instructions.title")} />
      <InstructionTile
        number={1}
        picture="assets/images/integrated_shipment_instructions/integrated_shipment_instructions_1.jpg"
      >
        {t("boxnow_shipping_instructions.explanation_1")}
      </InstructionTile>
      <LabelInstruction {...props} />
      <InstructionTile
        number={3}
        picture="assets/images/boxnow/integrated_shipment_instructions_3.jpg"
      >
        <PageLink text={t("boxnow_shipping_instructions.explanation_3")} url={discoverPointsUrl} />
      </InstructionTile>
      <InstructionTile
        number={4}
        picture="assets/images/boxnow/integrated_shipment_instructions_4.jpg"
      >
        <ZText>
          {t("boxnow_shipping_instructions.explanation_4.part_1")}{" "}
          <Bold text={trackingNumber ?? "-"} />{" "}
          {t("boxnow_shipping_instructions.explanation_4.part_2")}
        </ZText>
      </InstructionTile>
      <InstructionTile
        number={5}
        picture="assets/images/boxnow/integrated_shipment_instructions_5.jpg"
      >
        {t("boxnow_shipping_instructions.explanation_5")}
      </InstructionTile>
      {courierTrackingUrl && trackingNumber && (
        <ZText>
          {t("boxnow_shipping_instructions.where_to_track.part_1")}
          {"\n"}
          {t("boxnow_shipping_instructions.where_to_track.part_2")}{" "}
          <PageLink
            text={t("boxnow_shipping_instructions.where_to_track.part_3_cta")}
            url={getReadyToUseTrackingUrl(courierTrackingUrl, trackingNumber)}
          />
        </ZText>
      )}
      {phone && <ZText selectable>{t("boxnow_support", { args: [phone] })}</ZText>}
    </>
  );
}

/**
 * The number is encoded so that its characters can't break the query: "12/3 4" gives
 * "?track=12%2F3%204". The address is expected without a closing slash or a query of its own,
 * because "/?track=" is appended as it is.
 */
const getReadyToUseTrackingUrl = (courierTrackingUrl: string, trackingNumber: string) =>
  `${courierTrackingUrl}/?track=${encodeURIComponent(trackingNumber)}`;

function LockerSizeInstruction({ order, instructions }: InstructionsProps) {
  // Each measure falls back by itself, so a parcel with only a height of 10 gives 10, "-" and "-".
  const { height = "-", width = "-", length = "-" } = order.parcelDetails ?? {};
  const { weight } = instructions.parcelMeasurementLimits;
  // The order height, width, length matters, as the texts receive the values as a plain list. The
  // weight, when there is a limit, follows as the fourth.
  const measures = [height, width, length];
  return (
    <ZText>
      {weight === undefined
        ? t("boxnow_shipping_instructions.locker_size_explanation_no_weight_limit", {
            args: measures,
          })
        : t("boxnow_shipping_instructions.locker_size_explanation", {
            args: [...measures, weight],
          })}
    </ZText>
  );
}

/** Some parcels need the printed label, for others the number is enough. */
function LabelInstruction({ order, instructions }: InstructionsProps) {
  // Without an address for the voucher the links below turn into plain words, so the step can be
  // read before the label exists.
  const { trackingNumber = "-", voucherUrl } = order.shipmentParcel ?? {};
  const { voucherPrintRequired, showBatteryWarning } = instructions;
  if (!voucherPrintRequired) {
    return (
      <InstructionTile
        number={2}
        picture="assets/images/boxnow/integrated_shipment_instructions_2.jpg"
      >
        <ZText>
          {t("boxnow_shipping_instructions.explanation_2.part_1")} <Bold text={trackingNumber} />{" "}
          {t("boxnow_shipping_instructions.explanation_2.part_2")}{" "}
          <PageLink
            text={t("boxnow_shipping_instructions.explanation_2.part_3_cta")}
            url={voucherUrl}
          />
        </ZText>
      </InstructionTile>
    );
  }
  // The battery warning changes two things together, the picture and a sentence at the end. It has
  // no effect in the branch above, where nothing needs to be printed.
  return (
    <InstructionTile
      number={2}
      picture={
        showBatteryWarning
          ? "assets/images/boxnow/parcel_label_cy_gr_boxnow-2.png"
          : "assets/images/boxnow/integrated_shipment_instructions_2.jpg"
      }
    >
      <ZText>
        {t("boxnow_shipping_instructions.explanation_2_voucher_print_required.part_1")}{" "}
        <PageLink
          text={t("boxnow_shipping_instructions.explanation_2_voucher_print_required.link")}
          url={voucherUrl}
        />{" "}
        {t("boxnow_shipping_instructions.explanation_2_voucher_print_required.part_2")}
        {showBatteryWarning &&
          ` ${t("boxnow_shipping_instructions.explanation_2_voucher_print_required.battery_warning")}`}
      </ZText>
    </InstructionTile>
  );
}
