import { StyleSheet, View } from "react-native";
import { ask } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { push, replace } from "@/app/routing/app_router";
import { ManageAdsBloc } from "@/app/selling/own_listings/manage_ads_bloc";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { ZSwitch } from "@/packages/zarnel_ui/inputs/z_switch";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ProductBloc } from "../product_bloc";
import type { ProductLoaded } from "../product_state";
import {
  ProductStatusManagementCubit,
  ProductStatusManagementFailure,
  ProductStatusManagementLoadInProgress,
  ProductStatusManagementUpdateSuccess,
} from "./product_status_management_cubit";

/** The owner can hide the listing here, edit and remove it. */
export function ProductManagementSection({ state }: { state: ProductLoaded }) {
  return (
    <Provide
      all={[
        provide(
          ProductStatusManagementCubit,
          (read) => new ProductStatusManagementCubit(read(ManageAdsBloc), read(ProductBloc)),
        ),
      ]}
    >
      <Rows state={state} />
    </Provide>
  );
}

function Rows({ state }: { state: ProductLoaded }) {
  const { product, isHidden, isIncorrectCategory } = state;
  const adId = product.id;
  const isFixed = isHidden || isIncorrectCategory;
  return (
    <View style={styles.section}>
      <StatusRow state={state} />
      <Divider />
      <Row
        icon={icons.pencil}
        color={isFixed ? grey.main : colors.secondary}
        label={t("edit_ad")}
        onPress={isFixed ? undefined : () => replace("/sell", { editableAdId: adId })}
      />
      <Divider />
      <Row
        icon={icons.remove}
        color={colors.error}
        label={t("remove_ad")}
        onPress={() => push("/delete", { adId })}
      />
      <Divider />
    </View>
  );
}

function StatusRow({ state }: { state: ProductLoaded }) {
  const cubit = useBloc(ProductStatusManagementCubit);
  const isChanging = useBlocState(
    ProductStatusManagementCubit,
    (change) => change instanceof ProductStatusManagementLoadInProgress,
  );
  useBlocListener(ProductStatusManagementCubit, (_, next) => {
    if (next instanceof ProductStatusManagementFailure) tellFailure(next.error);
    if (next instanceof ProductStatusManagementUpdateSuccess)
      ZarnelSnackbar.success(t("ad_updated"));
  });

  const { product, isPublished, isHidden } = state;
  const { status } = product.statusDetails ?? {};
  const toggle = async (isEnabled: boolean) => {
    const isSure = !isHidden || !product.hasActiveEscrowOrder || (await confirmPublishing());
    if (isSure) void cubit.toggleProductStatus(product, isEnabled);
  };
  return (
    <ZSwitch
      label={t("status")}
      value={isPublished}
      onChanged={isPublished || isHidden ? toggle : undefined}
      style={[styles.row, !isPublished && styles.off]}
    >
      <View style={styles.status}>
        <ZText type="bodyLarge">{t("status")}</ZText>
        {isChanging ? <Spinner size={22} /> : <ZText type="bodyLarge">{status && t(status)}</ZText>}
      </View>
    </ZSwitch>
  );
}

/** Somebody is buying the listing already. */
const confirmPublishing = () =>
  ask({
    content: t("active_escrow_order_hidden_ad_confirmation"),
    confirmLabel: t("yes"),
    cancelLabel: t("cancel"),
  });

interface RowProps {
  icon: number;
  color: string;
  label: string;
  onPress: (() => void) | undefined;
}

const Row = ({ icon, color, label, onPress }: RowProps) => (
  <Tappable onPress={onPress} style={[styles.row, !onPress && styles.disabled]}>
    <ZIcon icon={icon} size={20} color={color} />
    <ZText type="bodyLarge" style={styles.label}>
      {label}
    </ZText>
  </Tappable>
);

const styles = StyleSheet.create({
  // The section goes from edge to edge.
  section: { marginHorizontal: -16 },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 16,
    minHeight: 56,
    paddingVertical: 8,
    paddingHorizontal: 16,
    backgroundColor: colors.white,
  },
  status: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    columnGap: 16,
    rowGap: 4,
  },
  off: { backgroundColor: colors.yellowTint },
  disabled: { backgroundColor: colors.grey200 },
  label: { flex: 1 },
});
