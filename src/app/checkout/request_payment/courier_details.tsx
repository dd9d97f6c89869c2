import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { CourierDropdown } from "@/app/delivery/courier_dropdown";
import { WeightSelectionDropdown } from "@/app/delivery/weight_selection_dropdown";
import { AppRouter } from "@/app/routing/app_router";
import type { Courier } from "@/core/data/models/courier";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import type { MeasurementOption } from "@/core/data/models/parcel";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan, TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { PriceInputfield } from "@/packages/zarnel_ui/inputs/price_input_field";
import { priceInputFormatter } from "@/packages/zarnel_ui/inputs/price_input_formatter";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { goesByWeight } from "./delivery_options";
import { PaymentRequestCreateCubit } from "./payment_request_create_cubit";

interface CourierProps {
  courier: Courier;
}

export function BoxNowShipment({ courier }: CourierProps) {
  const buyer = useBlocState(
    PaymentRequestCreateCubit,
    (state) => state.paymentRequestCreate?.buyer,
  );
  const finder = courier.metadata?.discoverPointsUrl;
  const limits = courier.shipping?.parcelMeasurementLimits;
  return (
    <View style={styles.column}>
      <View style={styles.hint}>
        <ZText aria-hidden type="titleMedium">
          📦
        </ZText>
        <View style={styles.texts}>
          <ZText>{t("courier_options_boxnow_hint")}</ZText>
          {finder && (
            <TextLink
              text={t("find_nearest_here")}
              onTap={() => AppRouter.openInExternalWebView(finder)}
              alignment="flex-start"
              style={textTheme.bodyMedium}
            />
          )}
        </View>
      </View>
      {limits?.allFieldsNotEmpty && buyer && (
        <ZarnelCard.warning
          text={
            <ZText>
              {t("shipment_restrictions.part_1", {
                args: [t(`${buyer.lastSeenCountry}_accusative`)],
              })}{" "}
              <ZText style={styles.limit}>
                {t("shipment_restrictions.part_2", { args: [limits.weight ?? 0] })}
              </ZText>{" "}
              {t("shipment_restrictions.part_3")}{" "}
              <ZText style={styles.limit}>
                {t("shipment_restrictions.part_4", {
                  args: [limits.height ?? 0, limits.width ?? 0, limits.length ?? 0],
                })}
              </ZText>
            </ZText>
          }
        />
      )}
    </View>
  );
}

export function GenikiTaxydromikiShipment({ courier }: CourierProps) {
  const finder = courier.metadata?.discoverPointsUrl;
  return (
    <View style={styles.column}>
      <ZText>
        {t("find_delivery_point.geniki-taxydromiki.text")}
        {finder && (
          <>
            {" "}
            <LinkTextSpan
              text={t("find_delivery_point.geniki-taxydromiki.link")}
              onTap={() => AppRouter.openInExternalWebView(finder)}
            />
            .
          </>
        )}
      </ZText>
      <ParcelWeightSelection courier={courier} />
    </View>
  );
}

interface ParcelWeightSelectionProps extends CourierProps {
  onChosen?: (option: MeasurementOption) => void;
}

export function ParcelWeightSelection({ courier, onChosen }: ParcelWeightSelectionProps) {
  const cubit = useBloc(PaymentRequestCreateCubit);
  const weight = useBlocState(cubit, (state) => state.weight);
  const weights = courier.getWeightOptions();
  return (
    <View style={styles.weight}>
      <ZText>{t("parcel_weight")}</ZText>
      <WeightSelectionDropdown
        options={weights?.options ?? []}
        selected={weights?.getOptionByValue(weight)}
        hintText={t("parcel_weight")}
        onChanged={(option) => {
          cubit.updateWeight(option);
          onChosen?.(option);
        }}
      />
      <ZText type="bodySmall" style={styles.tip}>
        {t("weight_tip")}
      </ZText>
    </View>
  );
}

export function MipShipment() {
  return (
    <View style={styles.column}>
      <ZText>{t("mip_instructions.part_1")}</ZText>
      <ZText>{t("mip_instructions.part_2")}</ZText>
    </View>
  );
}

/** The seller finds out the price of the courier. Another courier needs another `key`. */
export function ManualShipment({ courier }: CourierProps) {
  const cubit = useBloc(PaymentRequestCreateCubit);
  const couriers = useBlocState(cubit, (state) => state.paymentRequestCreate?.formFields.couriers);
  const weight = useBlocState(cubit, (state) => state.weight);
  const [cost, setCost] = useState(() => textOf(cubit.state.shipmentAmount));
  const openHelp = () => openArticle((site) => Links.courierHelper(courier.slug, site));
  return (
    <View style={styles.column}>
      <CourierDropdown
        name="courier_id"
        caption={t("courier")}
        couriers={(couriers ?? []).filter(({ isIntegrated }) => !isIntegrated)}
        selected={courier}
        onChanged={(chosen) => cubit.updateCourier(chosen)}
      />
      <ZText>{t("manually_enter_shipping_costs", { args: [courier.name] })}</ZText>
      {goesByWeight(courier) && (
        <ParcelWeightSelection
          courier={courier}
          onChosen={(option) => setCost(textOf(option.cost))}
        />
      )}
      <PriceInputfield
        key={weight} // The weight brings a cost of its own, so nothing is missing any more.
        name="shipping_cost"
        label={t("shipping_cost")}
        hintText={t("shipping_cost")}
        value={cost}
        onChange={(text) => {
          setCost(text);
          cubit.updateShipmentCost(text);
        }}
        inputFormatters={[priceInputFormatter]}
      />
      <ZarnelCard.warning
        text={
          <ZText>
            📦 <LinkTextSpan text={t("courier_options_default_hint")} onTap={openHelp} />
          </ZText>
        }
      />
    </View>
  );
}

const textOf = (amount: MoneyAmount | undefined) => amount?.amountInEuroFormattedWithoutEuro ?? "";

const styles = StyleSheet.create({
  column: { gap: 12 },
  hint: {
    flexDirection: "row",
    gap: 12,
    padding: 12,
    borderRadius: 6,
    backgroundColor: colors.blueTint,
  },
  texts: { flex: 1, gap: 4 },
  limit: { fontWeight: "500" },
  weight: { gap: 6 },
  tip: { color: grey[700] },
});
