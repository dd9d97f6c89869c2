/*
 * Lets a drop-off office be chosen and shows the one chosen, or an error when the form misses it.
 * The cubit owns the choice; the form only learns its value and where it is on screen. Choosing
 * goes through a separate picker, whose callback updates the cubit and then the form.
 */
import { useRef } from "react";
import { StyleSheet, type View } from "react-native";
import { t } from "@/app/common/t";
import { SelectGTDropOffPoint } from "@/app/pickup_points/select_gt_drop_off_point_view";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { FieldGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { useFormField } from "@/packages/zarnel_ui/inputs/form";
import { useTiedError } from "@/packages/zarnel_ui/inputs/use_tied_error";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { IntegratedShipmentCubit } from "./integrated_shipment_cubit";

export function DropOffPointSelection() {
  const cubit = useBloc(IntegratedShipmentCubit);
  // Picks just the office out of the shipment's state, as nothing else in it matters here.
  const office = useBlocState(cubit, (state) => state.selectedGtDropOffPoint);
  const view = useRef<View>(null);
  // The view is given as a function because the ref is still null during the first render; the
  // form can ask for it later. The name is the key under which voucherErrors reports a missing
  // office.
  const field = useFormField({ name: "drop_off_point", value: office, view: () => view.current });
  const tied = useTiedError(field.error);
  const choose = () =>
    SelectGTDropOffPoint.show((chosen) => {
      // The cubit gets the office before the form is told of a change, so that the form doesn't
      // react while the old choice is still in place.
      cubit.updateDropoffPickupOffice(chosen);
      field.changed();
    });
  // The group and the error text get their props from the same tied object, which links the two.
  // The link's words depend on whether there is an office to change.
  return (
    <FieldGroup
      {...tied.field}
      ref={view}
      label={t("choose_dropoff_point.title")}
      style={styles.section}
    >
      <ZText role="heading" aria-level={2} type="titleMedium">
        {t("choose_dropoff_point.title")}
      </ZText>
      <ZText>{t("choose_dropoff_point.text")}</ZText>
      {office && <ZText style={styles.office}>{office.address}</ZText>}
      <TextLink
        text={t(office ? "choose_dropoff_point.link.change" : "choose_dropoff_point.link.select")}
        onTap={choose}
        alignment="flex-start"
        style={textTheme.titleSmall}
      />
      {field.error && (
        <ZText {...tied.text} role="alert" type="bodySmall" style={styles.error}>
          {t("choose_dropoff_point.error")}
        </ZText>
      )}
    </FieldGroup>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  office: { fontWeight: "700" },
  error: { color: colors.error },
});
