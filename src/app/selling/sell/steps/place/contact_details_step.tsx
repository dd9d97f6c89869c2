import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { LocationPicker } from "@/app/places/location_picker";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { StepHeading } from "@/packages/zarnel_ui/stepper/step_heading";
import { StepperTextField } from "@/packages/zarnel_ui/stepper/stepper_text_field";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { offersDelivery } from "../../delivery";
import { SellStepperBloc } from "../../sell_stepper_bloc";
import { SaveLocation } from "../../sell_stepper_event";
import { StepColumn } from "../step_column";
import { EnableEscrowSection } from "./enable_escrow_section";

/** Where the item is, how it gets to the buyer, and under which name it is sold. */
export function ContactDetailsStep() {
  const bloc = useBloc(SellStepperBloc);
  const user = useBlocState(AuthenticationBloc, (state) => state.user);
  const place = useBlocState(SellStepperBloc, ({ product }) => product.location);
  const hasChoice = useBlocState(SellStepperBloc, ({ product }) => offersDelivery(product));
  return (
    <StepColumn>
      {hasChoice && <EnableEscrowSection />}
      <ZText type="bodyLarge">
        {`${t("buyers_contact.part_1")} `}
        <ZText style={styles.chat}>{t("buyers_contact.part_2")}</ZText>
      </ZText>
      <StepperTextField
        label={t("visible_name")}
        value={user?.name ?? ""}
        isEnabled={false}
        isReadOnly
      />
      <StepperTextField
        label={t("email_notifications_at")}
        value={user?.email ?? ""}
        isEnabled={false}
        isReadOnly
      />
      <ZText type="bodySmall">{t("email_address_hint")}</ZText>
      <StepHeading text={`${t("location")}:`} />
      <LocationPicker
        name="place_id"
        value={place?.regionAddress}
        isRequired
        autoValidate
        isRestrictedToSite
        onChanged={(location) => bloc.add(new SaveLocation(location))}
      />
      <ZText type="bodySmall">{t("help_nearby_buyers_find_your_ad")}</ZText>
      <ZText type="bodySmall">{t("location_hint")}</ZText>
    </StepColumn>
  );
}

const styles = StyleSheet.create({ chat: { fontWeight: "700", color: grey.main } });
