import { Fragment, useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { MoneyAmountText } from "@/app/common/views/money_amount_text";
import { AddressFields } from "@/app/delivery/address_fields";
import { BoxNowSelectBox } from "@/app/pickup_points/box_now_select_box_view";
import { SpeedyOfficeSelection } from "@/app/pickup_points/speedy_office_selection_view";
import type { Courier } from "@/core/data/models/courier";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { ImageAssets } from "@/packages/zarnel_ui/image_assets";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { useScroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BuyItNowCubit } from "./buy_it_now_cubit";
import { PickupPointField } from "./pickup_point_field";

export function DeliveryMethods() {
  const couriers = useBlocState(BuyItNowCubit, (state) => state.couriers);
  return (
    <RadioGroup label={t("delivery_method")}>
      {couriers.map((courier, index) => (
        <Fragment key={courier.slug}>
          {index > 0 && <Divider />}
          <CourierOption courier={courier} />
        </Fragment>
      ))}
    </RadioGroup>
  );
}

function CourierOption({ courier }: { courier: Courier }) {
  const cubit = useBloc(BuyItNowCubit);
  const chosen = useBlocState(cubit, (state) => state.selectedCourierSlug);
  const costs = useBlocState(cubit, (state) => state.costs);
  const view = useRef<View>(null);
  const scroll = useScroll();
  const isChosen = chosen === courier.slug;
  const wasChosen = useRef(isChosen);
  useEffect(() => {
    if (isChosen && !wasChosen.current) scroll.bringIntoView(view.current, "near");
    wasChosen.current = isChosen;
  }, [isChosen, scroll]);

  return (
    <View ref={view} collapsable={false} style={styles.option}>
      <RadioButton
        value={courier.slug}
        groupValue={chosen}
        onChanged={(slug) => cubit.onCourierSelected(slug)}
        isFullWidth
        label={
          <View style={styles.label}>
            <ZPicture path={logoOf(courier)} width={40} fit="cover" style={styles.logo} />
            <View style={styles.texts}>
              <View style={styles.line}>
                <ZText type="bodyLarge" style={styles.name}>
                  {courier.name}
                </ZText>
                {costs && (
                  <MoneyAmountText
                    amount={costs.getCourierCost(courier.slug)}
                    leadingText="•"
                    strikeThrough
                    showsFree
                    style={[textTheme.bodyLarge, styles.cost]}
                  />
                )}
              </View>
            </View>
          </View>
        }
      />
      {isChosen && (
        <View style={styles.destination}>
          <Destination courier={courier} />
        </View>
      )}
    </View>
  );
}

const logoOf = ({ isSpeedy, slug, courierAssetSlug }: Courier) =>
  isSpeedy ? ImageAssets.getCourierLogoSquare(slug) : ImageAssets.getCourierLogo(courierAssetSlug);

function Destination({ courier }: { courier: Courier }) {
  const cubit = useBloc(BuyItNowCubit);
  const state = useBlocState(cubit);
  const { selectedBox, selectedSpeedyOffice, shipmentDetails, checkoutConfig } = state;

  if (courier.isBoxNow) {
    return (
      <PickupPointField
        name="locker_details"
        address={selectedBox?.addressFormatted}
        label={t(selectedBox ? "change_locker" : "select_locker_for_delivery")}
        choose={() => BoxNowSelectBox.show(selectedBox)}
        onChosen={(box) => cubit.updateLockerDetails(box)}
      />
    );
  }
  if (courier.isSpeedy) {
    const weight = checkoutConfig?.weight ?? 1;
    return (
      <PickupPointField
        name="selected_speedy_office"
        address={selectedSpeedyOffice?.address}
        label={t(
          selectedSpeedyOffice
            ? "speedy_office_selection.change_office"
            : "speedy_office_selection.select_office",
        )}
        choose={() => SpeedyOfficeSelection.show(selectedSpeedyOffice, weight)}
        onChosen={(office) => cubit.updateSelectedSpeedyOffice(office)}
      />
    );
  }
  return (
    shipmentDetails && (
      <AddressFields details={shipmentDetails} onChanged={cubit.updateShipmentDetails} />
    )
  );
}

const dotWidth = 22;

const styles = StyleSheet.create({
  option: { paddingVertical: 8 },
  label: { flexDirection: "row", alignItems: "center", gap: 8 },
  // Where the price goes below the name, its dot falls beyond the edge.
  texts: { flex: 1, overflow: "hidden" },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", marginLeft: -dotWidth },
  name: { marginLeft: dotWidth },
  logo: { borderRadius: 4 },
  cost: { fontWeight: "700" },
  destination: { paddingHorizontal: 8, paddingVertical: 12 },
});
