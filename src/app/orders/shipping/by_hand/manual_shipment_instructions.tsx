import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import type { Order } from "@/core/data/models/order";
import { settings } from "@/core/settings";
import { language } from "@/packages/localization/localization";
import { Bold } from "@/packages/zarnel_ui/bold";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { Divider } from "@/packages/zarnel_ui/divider";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { InstructionTile, PageLink } from "../instruction_tile";

export function ManualShipmentInstructionStep({ order }: { order: Order }) {
  const { courier, parcelDetails, shippingCost } = order;
  const isCrossBorder = parcelDetails?.isCrossBorder ?? false;
  const isCrossBorderAndCyprusPost = isCrossBorder && courier?.isCyprusPost;
  const isCrossBorderAndEltaPost = isCrossBorder && courier?.isEltaPost;
  const next = isCrossBorderAndCyprusPost || isCrossBorderAndEltaPost ? 3 : 2;
  const readMore = () => openArticle(Links.parcelShippingProcess);
  return (
    <View style={styles.column}>
      <ZText role="heading" aria-level={2} type="titleSmall">
        {t("manual_shipment_instructions.title")}
      </ZText>
      <Divider />
      <InstructionTile
        number={1}
        picture="assets/images/manual_shipment_instructions/instruction_1.jpg"
      >
        {t("manual_shipment_instructions.step_1")}
      </InstructionTile>
      {isCrossBorderAndCyprusPost && <ShipmentRequestInstruction />}
      {isCrossBorderAndEltaPost && <WebLabelingInstruction />}
      <InstructionTile
        number={next}
        picture="assets/images/manual_shipment_instructions/instruction_2.jpg"
      >
        {t("manual_shipment_instructions.step_2")}
      </InstructionTile>
      <InstructionTile
        number={next + 1}
        picture="assets/images/manual_shipment_instructions/instruction_3.jpg"
      >
        {t("manual_shipment_instructions.step_3", {
          args: [shippingCost.amountInEuroFormatted, courier?.name ?? "-"],
        })}
      </InstructionTile>
      <InstructionTile
        number={next + 2}
        picture="assets/images/manual_shipment_instructions/instruction_4.jpg"
      >
        <ZText>
          {t("manual_shipment_instructions.step_4.part_1")}{" "}
          <Bold text={t("manual_shipment_instructions.step_4.part_2")} />
          {t("manual_shipment_instructions.step_4.part_3")}
        </ZText>
      </InstructionTile>
      <TextLink text={t("manual_shipping_parcel_process")} onTap={readMore} />
    </View>
  );
}

const ShipmentRequestInstruction = () => (
  <InstructionTile
    number={2}
    picture="assets/images/manual_shipment_instructions/instruction_5.jpg"
  >
    <ZText>
      {t("manual_shipment_conditional_step.part_a")}{" "}
      <PageLink
        text={t("manual_shipment_conditional_step.link")}
        url={settings.courierSites["cyprus-post"]}
      />
      . {t("manual_shipment_conditional_step.part_b")}
    </ZText>
  </InstructionTile>
);

const WebLabelingInstruction = () => {
  const site = settings.courierSites["elta-post"];
  return (
    <InstructionTile
      number={2}
      picture="assets/images/manual_shipment_instructions/instruction_6.jpg"
    >
      <ZText>
        {t("elta_web_label.part1")}{" "}
        <PageLink
          text={t("elta_web_label.part2")}
          url={language() === "el" ? site : `${site}/en-GB`}
        />{" "}
        {t("elta_web_label.part3")}
      </ZText>
    </InstructionTile>
  );
};

const styles = StyleSheet.create({ column: { gap: 12 } });
