import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { push, replace } from "@/app/routing/app_router";
import type { Product } from "@/core/data/models/product";
import { useBloc } from "@/packages/bloc/provide";
import { lookupPlural } from "@/packages/localization/localization";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ProductBloc } from "../product_bloc";
import { LoadProduct } from "../product_event";
import {
  AcceptAdminActionState,
  EditProductRequiredState,
  FrozenState,
  HiddenState,
  PendingProductState,
  RenewProductState,
  type UpdateInactiveAdState,
} from "./inactive_ad_notices";
import { AcceptAdminAction, AdUnhidden, UpdateInactiveAdBloc } from "./update_inactive_ad_bloc";

interface OwnerNoticeProps {
  state: UpdateInactiveAdState;
  product: Product;
}

/** Says what keeps the listing from being sold, with the button that changes it. */
export function OwnerNotice({ state, product }: OwnerNoticeProps) {
  const bloc = useBloc(UpdateInactiveAdBloc);
  if (state instanceof PendingProductState) return <ZText>{t("your_ad_is_pending_review")}</ZText>;
  if (state instanceof FrozenState) return <ZText>{t("this_ad_is_frozen")}</ZText>;
  if (state instanceof RenewProductState) return <Renewal days={state.days} adId={product.id} />;
  if (state instanceof EditProductRequiredState) return <Ruling state={state} adId={product.id} />;
  if (state instanceof HiddenState) {
    return (
      <>
        <ZText>{t("ad_currently_hidden")}</ZText>
        <PublishButton isLoading={state.isLoading} onPress={() => bloc.add(new AdUnhidden())} />
      </>
    );
  }
  if (state instanceof AcceptAdminActionState) {
    return (
      <>
        <ZText>
          {`${t("incorrect_category_message")}\n`}
          <ZText style={styles.category}>{state.categoryPath}</ZText>
        </ZText>
        <PublishButton
          isLoading={state.isLoading}
          onPress={() => bloc.add(new AcceptAdminAction())}
        />
      </>
    );
  }
  return null;
}

const PublishButton = (props: { isLoading: boolean; onPress: () => void }) => (
  <ZarnelActionButton {...props} label={t("publish_ad")} icon={icons.check} iconSize={22} />
);

function Renewal({ days, adId }: { days?: number; adId: string }) {
  const page = useBloc(ProductBloc);
  const renew = async () => {
    await push("/renew_multiple", { redirectedFromAdId: adId }).result;
    page.add(new LoadProduct(adId));
  };
  return (
    <>
      {days === undefined ? <ZText>{t("your_ad_has_expired")}</ZText> : <Deadline days={days} />}
      <ZarnelActionButton
        label={t("renew_ad")}
        icon={icons.history}
        iconSize={22}
        onPress={renew}
      />
    </>
  );
}

function Deadline({ days }: { days: number }) {
  const when = days < 1 ? t("soon") : `${t("in")} ${lookupPlural("date_days", days)}`;
  return (
    <ZText>
      {t("your_ad_is_due")}
      <ZText style={styles.bold}>{` ${when} `}</ZText>
      {t("renew_your_ad")}
    </ZText>
  );
}

/** Says what the moderators want, in their own words where there are any. */
function Ruling({ state, adId }: { state: EditProductRequiredState; adId: string }) {
  const { reason, reasonLabel, resolution, comment } = state;
  return (
    <>
      {reason === "other" ? (
        <ZText>{t("your_ad_is_disabled")}</ZText>
      ) : (
        <ZText>
          {`${t("ad_pause_explanation", { args: [reasonLabel] })} `}
          {resolution ?? <HelpWith reason={reason} />}
        </ZText>
      )}
      {comment !== "" && (
        <ZText style={styles.comment}>
          <ZText style={styles.bold}>{t("admin_message")}</ZText>
          {`: ${comment}`}
        </ZText>
      )}
      <View style={styles.buttons}>
        <ZarnelActionButton
          label={t("edit_ad")}
          icon={icons.pencil}
          iconSize={22}
          onPress={() => replace("/sell", { editableAdId: adId })}
        />
        <ZarnelActionButton
          label={t("remove_ad")}
          icon={icons.bin}
          iconSize={22}
          onPress={() => push("/delete", { adId })}
        />
      </View>
    </>
  );
}

function HelpWith({ reason }: { reason: string }) {
  const open = () =>
    openArticle((site) => `${Links.pausedAds(site)}#${encodeURIComponent(reason)}`);
  return (
    <ZText>
      <LinkTextSpan
        text={t("ad_pause_not_dynamic_resolution.link")}
        textDecoration="none"
        onTap={open}
      />
      {` ${t("ad_pause_not_dynamic_resolution.text")}`}
    </ZText>
  );
}

const styles = StyleSheet.create({
  category: { fontWeight: "600" },
  bold: { fontWeight: "700" },
  comment: { color: grey[700] },
  buttons: { gap: 8 },
});
