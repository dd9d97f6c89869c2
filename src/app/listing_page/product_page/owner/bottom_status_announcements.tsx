import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { ManageAdsBloc } from "@/app/selling/own_listings/manage_ads_bloc";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Provide, provide } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { AboveSnackbar } from "@/packages/zarnel_ui/overlays/above_snackbar";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { zarnelColorsPalette as colors, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ProductBloc } from "../product_bloc";
import { ProductLoaded } from "../product_state";
import {
  AcceptAdminActionState,
  ActiveAdState,
  FrozenState,
  HiddenState,
} from "./inactive_ad_notices";
import { OwnerNotice } from "./owner_notice";
import { UpdateInactiveAdBloc } from "./update_inactive_ad_bloc";

/** Says at the lower edge of the page why the listing isn't active, and what its owner can do. */
export const BottomStatusAnnouncements = () => (
  <Provide
    all={[
      provide(
        UpdateInactiveAdBloc,
        (read) =>
          new UpdateInactiveAdBloc(
            read(ProductBloc),
            read(ManageAdsBloc),
            read(AuthenticationBloc),
          ),
      ),
    ]}
  >
    <Announcement />
  </Provide>
);

function Announcement() {
  const state = useBlocState(UpdateInactiveAdBloc);
  const page = useBlocState(ProductBloc);
  useBlocListener(UpdateInactiveAdBloc, (_, next) => {
    const isAccepted = next instanceof AcceptAdminActionState && next.accepted;
    const isPublished = next instanceof HiddenState && next.published;
    if (isAccepted || isPublished) ZarnelSnackbar.success(t("ad_updated"));
  });

  if (!(page instanceof ProductLoaded) || state instanceof ActiveAdState) return null;
  if (page.isEditable) {
    return (
      <Notice>
        <OwnerNotice state={state} product={page.product} />
      </Notice>
    );
  }
  if (!(state instanceof HiddenState || state instanceof FrozenState)) return null;
  return (
    <Notice>
      <ZText>{t("ad_currently_hidden_viewer")}</ZText>
    </Notice>
  );
}

function Notice({ children }: { children: ReactNode }) {
  return (
    <AboveSnackbar role="status" style={styles.card}>
      <View style={styles.content}>{children}</View>
    </AboveSnackbar>
  );
}

const styles = StyleSheet.create({
  card: {
    borderRadius: 10,
    backgroundColor: colors.white,
    boxShadow: `0 0 5px 1px ${withOpacity("#000000", 0.2)}`,
  },
  content: { gap: 12, padding: 16, borderRadius: 10, backgroundColor: colors.yellowTint },
});
