import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { Courier } from "@/core/data/models/courier";
import { ImageAssets } from "@/packages/zarnel_ui/image_assets";
import { Dropdown, type DropdownProps } from "@/packages/zarnel_ui/inputs/dropdown";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface CourierDropdownProps
  extends Pick<
    DropdownProps<Courier>,
    "name" | "caption" | "label" | "errorText" | "selected" | "onChanged" | "validator"
  > {
  couriers: readonly Courier[];
}

export function CourierDropdown({ couriers, selected, ...dropdown }: CourierDropdownProps) {
  return (
    <Dropdown
      {...dropdown}
      items={couriers}
      selected={couriers.find((courier) => courier.id === selected?.id) ?? selected}
      nameOf={(courier) => courier.name}
      buildItem={(courier) => <CourierTile courier={courier} />}
    >
      {selected ? <CourierTile courier={selected} /> : <ZText>{t("select_option")}</ZText>}
    </Dropdown>
  );
}

function CourierTile({ courier }: { courier: Courier }) {
  return (
    <View style={styles.tile}>
      <ZPicture
        path={ImageAssets.getCourierLogo(courier.courierAssetSlug)}
        width={40}
        fit="cover"
        style={styles.logo}
      />
      <ZText type="titleSmall" style={styles.name}>
        {courier.name}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { flexDirection: "row", alignItems: "center", gap: 16 },
  logo: { borderRadius: 4 },
  name: { flexShrink: 1, fontWeight: "600" },
});
