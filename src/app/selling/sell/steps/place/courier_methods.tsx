import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { WeightSelectionDropdown } from "@/app/delivery/weight_selection_dropdown";
import { AppRouter } from "@/app/routing/app_router";
import type { Courier } from "@/core/data/models/courier";
import { MeasurementOption } from "@/core/data/models/parcel";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { ImageAssets } from "@/packages/zarnel_ui/image_assets";
import { ZSwitch } from "@/packages/zarnel_ui/inputs/z_switch";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { EscrowMethodOption } from "../../delivery";
import { SellStepperBloc } from "../../sell_stepper_bloc";
import { SaveEscrowMethodOption, ToggleCourier } from "../../sell_stepper_event";

/** Stands for parcels that no courier takes from a seller. */
const tooHeavy = 26;

/** How heavy the parcel is, and who may carry it. */
export function CourierMethods() {
  const form = useBlocState(SellStepperBloc, ({ product }) => product.productCategoryAttributes);
  return (
    <>
      <ZText type="bodyLarge">{t("specify_weight_of_parcel")}</ZText>
      <WeightSelection />
      {form?.measurementWarning ? <ZarnelCard.warning text={form.measurementWarning} /> : null}
      <ZText type="bodySmall">{t("weight_tip")}</ZText>
      <ZText type="bodyLarge">{t("delivery_methods.shipping")}</ZText>
      {form?.couriers.map((courier) => (
        <CourierToggle key={courier.slug} courier={courier} />
      ))}
    </>
  );
}

function WeightSelection() {
  const bloc = useBloc(SellStepperBloc);
  const weight = useBlocState(SellStepperBloc, ({ product }) => product.weight);
  const measurements = useBlocState(
    SellStepperBloc,
    ({ product }) => product.productCategoryAttributes?.parcelMeasurements,
  );
  const refusal = useBlocState(SellStepperBloc, ({ refusals }) => refusals.weight);
  const offered = measurements?.find(({ name }) => name === "weight")?.options ?? [];
  const options = [MeasurementOption.empty, ...offered.filter(({ value }) => value !== tooHeavy)];
  return (
    <WeightSelectionDropdown
      options={options}
      selected={options.find(({ value }) => value === (weight ?? 0)) ?? MeasurementOption.empty}
      hintText={t("parcel_weight")}
      errorText={refusal}
      validator={(option) =>
        option?.value ? undefined : t("attribute_is_required_for_escrow", { args: [t("weight")] })
      }
      onChanged={(option) =>
        bloc.add(new SaveEscrowMethodOption(EscrowMethodOption.everywhere, option))
      }
    />
  );
}

function CourierToggle({ courier }: { courier: Courier }) {
  const bloc = useBloc(SellStepperBloc);
  const { name, slug, courierAssetSlug, toggleInfo } = courier;
  const isOn = useBlocState(SellStepperBloc, ({ product }) =>
    product.enabledCourierOptions.includes(slug),
  );
  const toggle = () => bloc.add(new ToggleCourier(slug));
  return (
    <ZSwitch
      label={name}
      value={isOn}
      onChanged={toggleInfo?.canBeDisabled ? toggle : undefined}
      style={styles.row}
    >
      <View style={styles.courier}>
        <ZPicture
          path={ImageAssets.getCourierLogoSquare(courierAssetSlug)}
          width={40}
          height={40}
          style={styles.logo}
        />
        <View style={styles.about}>
          <ZText type="titleSmall">{name}</ZText>
          <AboutCourier courier={courier} />
        </View>
      </View>
    </ZSwitch>
  );
}

function AboutCourier({ courier: { courierAssetSlug: slug, metadata } }: { courier: Courier }) {
  const { discoverPointsUrl } = metadata ?? {};
  const key = `couriers_syi.${slug}`;
  if (!discoverPointsUrl) return <ZText type="bodyMedium">{t(key)}</ZText>;
  return (
    <ZText type="bodyMedium">
      {`${t(`${key}.text`)} `}
      <LinkTextSpan
        text={t(`${key}.link`)}
        onTap={() => AppRouter.openInExternalWebView(discoverPointsUrl)}
      />
      .
    </ZText>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: "flex-start", paddingVertical: 4 },
  courier: { flexDirection: "row", gap: 12 },
  logo: { borderRadius: 2, backgroundColor: grey[100] },
  about: { flex: 1, gap: 2 },
});
