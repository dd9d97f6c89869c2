import { useRef } from "react";
import { StyleSheet, type View } from "react-native";
import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { FieldGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { useFormField } from "@/packages/zarnel_ui/inputs/form";
import { useTiedError } from "@/packages/zarnel_ui/inputs/use_tied_error";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface Props<Point> {
  name: string;
  /** The address of the point, once one was chosen. */
  address: string | undefined;
  label: string;
  /** Lets the buyer look for a point. Gives nothing after a change of mind. */
  choose: () => Promise<Point | undefined>;
  onChosen: (point: Point) => void;
}

/** Chooses where the parcel waits, and says which e-mail address the courier writes to. */
export function PickupPointField<Point>(props: Props<Point>) {
  const { name, address, label, choose, onChosen } = props;
  const view = useRef<View>(null);
  const field = useFormField({ name, value: address, view: () => view.current });
  const email = useBlocState(AuthenticationBloc, ({ user }) => user?.email);
  const tied = useTiedError(field.error);
  const change = async () => {
    const point = await choose();
    if (!point) return;
    onChosen(point);
    field.changed();
  };
  return (
    <FieldGroup
      {...tied.field}
      ref={view}
      label={t("parcel_will_be_delivered_to")}
      style={styles.field}
    >
      <ZText>{t("parcel_will_be_delivered_to")}</ZText>
      {address && <ZText type="titleSmall">{address}</ZText>}
      <TextLink text={label} onTap={change} alignment="flex-start" style={textTheme.titleSmall} />
      {field.error && (
        <ZarnelCard.error role="alert" text={<ZText {...tied.text}>{field.error}</ZText>} />
      )}
      {email && (
        <ZText type="bodySmall" style={styles.updates}>
          {t("email_for_delivery_updates")} {email}
        </ZText>
      )}
    </FieldGroup>
  );
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  updates: { color: grey[700] },
});
