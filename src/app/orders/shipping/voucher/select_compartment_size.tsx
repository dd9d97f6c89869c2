import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { Order } from "@/core/data/models/order";
import type { CompartmentOption, ParcelSize } from "@/core/data/models/parcel";
import type { IssueVoucherCreate } from "@/core/data/models/voucher";
import { countryOf } from "@/core/environment/country_option";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Bold } from "@/packages/zarnel_ui/bold";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { useFormField } from "@/packages/zarnel_ui/inputs/form";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { useTiedError } from "@/packages/zarnel_ui/inputs/use_tied_error";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PageLink } from "../instruction_tile";
import { IntegratedShipmentCubit } from "./integrated_shipment_cubit";

export function SelectCompartmentSize({ form }: { form: IssueVoucherCreate }) {
  const cubit = useBloc(IntegratedShipmentCubit);
  const { order, selectedCompartmentSize } = useBlocState(cubit);
  const { compartmentSize, parcelMeasurementLimits } = form.formFields;
  const view = useRef<View>(null);
  const field = useFormField({
    name: "compartment_size",
    value: selectedCompartmentSize,
    view: () => view.current,
  });
  const tied = useTiedError(field.error);
  const choose = (size: ParcelSize) => {
    cubit.updateCompartmentSize(size);
    field.changed();
  };
  return (
    <View style={styles.section}>
      <ZText role="heading" aria-level={2} type="titleMedium">
        {t("prepare_to_ship")}
      </ZText>
      <BoxNowFindLockerCard order={order} hasWeightLimit={!!parcelMeasurementLimits.weight} />
      <ZText type="titleSmall">{t("select_parcel_size")}</ZText>
      {field.error && (
        <ZText {...tied.text} role="alert" type="bodySmall" style={styles.error}>
          {t("required", { args: [t("parcel_size")] })}
        </ZText>
      )}
      <RadioGroup {...tied.field} ref={view} label={t("select_parcel_size")} style={styles.options}>
        {compartmentSize.options.map((option) => (
          <BoxNowParcelOption
            key={option.value}
            option={option}
            selectedSize={selectedCompartmentSize}
            onTap={choose}
          />
        ))}
      </RadioGroup>
    </View>
  );
}

interface BoxNowFindLockerCardProps {
  order: Order;
  hasWeightLimit: boolean;
}

function BoxNowFindLockerCard({ order, hasWeightLimit }: BoxNowFindLockerCardProps) {
  const { courier, deliveryAddress } = order;
  const country = countryOf(deliveryAddress?.country);
  const url = courier?.metadata?.discoverPointsUrl;
  return (
    <ZarnelCard.info
      text={
        <ZText>
          📦 {t("courier_options_boxnow_hint")}
          {url && (
            <ZText>
              {" "}
              <PageLink text={t("find_nearest_here")} url={url} />
            </ZText>
          )}
          {hasWeightLimit && country && (
            <ZText>
              {"\n\n"}
              ⚠️ {t("weight_restriction.text_1", { args: [t(`${country}_accusative`)] })}{" "}
              <Bold text={t("weight_restriction.text_2")} />
            </ZText>
          )}
        </ZText>
      }
    />
  );
}

interface BoxNowParcelOptionProps {
  option: CompartmentOption;
  selectedSize: ParcelSize | undefined;
  onTap: (size: ParcelSize) => void;
}

function BoxNowParcelOption({ option, selectedSize, onTap }: BoxNowParcelOptionProps) {
  const { value: size, height = "-", width = "-", length = "-", isSupported } = option;
  return (
    <View
      style={[
        styles.option,
        size === selectedSize && styles.selected,
        !isSupported && styles.unsupported,
      ]}
    >
      <RadioButton
        value={size}
        groupValue={selectedSize}
        onChanged={isSupported ? onTap : undefined}
        isFullWidth
        label={
          <View style={styles.label}>
            <View style={styles.texts}>
              <ZText type="titleSmall">{t(`parcel_size_labels.${size}`)}</ZText>
              <ZText type="bodySmall">
                {t(`parcel_size_descriptions.${size}`, { args: [height, width, length] })}
              </ZText>
            </View>
            <View style={styles.picture}>
              <ZPicture path={`assets/images/boxnow/${size}-parcel.svg`} height={56} />
            </View>
          </View>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  error: { color: colors.error },
  options: { gap: 8 },
  option: { borderWidth: 1, borderRadius: 6, borderColor: primary[200] },
  selected: { borderColor: primary.main },
  unsupported: { opacity: 0.5 },
  label: { flexDirection: "row", alignItems: "center", paddingVertical: 8 },
  texts: { flex: 2 },
  picture: { flex: 1, alignItems: "center" },
});
