import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { NothingReadable } from "@/core/data/models/readable";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { LinkTextSpan, TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { Divider } from "@/packages/zarnel_ui/divider";
import { linearGradients } from "@/packages/zarnel_ui/tokens/gradients";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PaymentsProfileOverviewCubit } from "../overview/payments_profile_overview_cubit";
import { AmountAndDate, HistoryTile } from "../paged/history_tile";
import { PagedRows } from "../paged/paged_list";
import { DonationTransactionsBloc, type PlacedDonation } from "./donation_transactions_bloc";

/** Above the donations stands an invitation to the next one. */
export function DonationTab() {
  return (
    <Provide all={[provide(DonationTransactionsBloc, () => new DonationTransactionsBloc())]}>
      <Donations />
    </Provide>
  );
}

function Donations() {
  const bloc = useBloc(DonationTransactionsBloc);
  // Whoever's earlier donations can't be read can make another one all the same.
  const isFailed = useBlocState(
    bloc,
    ({ items, error }) => items.length === 0 && error && !(error.cause instanceof NothingReadable),
  );
  return (
    <>
      {!isFailed && (
        <>
          <DonationCard />
          <Divider />
        </>
      )}
      <PagedRows bloc={bloc} renderItem={drawDonation} empty={<NoDonationsYet />} />
    </>
  );
}

const openCharity = () => openArticle(Links.moreAboutCharity);

function DonationCard() {
  const overview = useBloc(PaymentsProfileOverviewCubit);
  const refresh = () => void overview.refreshOverview({ transactionType: "donations" });
  return (
    <View style={[styles.card, linearGradients.pinkYellow]}>
      <ZText type="titleMedium">{t("dogs-voice.card_title")}</ZText>
      <ZText>{t("dogs-voice.card_text")}</ZText>
      <TextLink text={t("dogs-voice.card_link")} alignment="flex-start" onTap={openCharity} />
      <PrimaryButton.filled
        label={t("donation.donate")}
        style={styles.button}
        onPress={() => push("/donate_page", { refresh })}
      />
    </View>
  );
}

function NoDonationsYet() {
  return (
    <ZText style={styles.none}>
      {`${t("donation.no_donations_yet")} `}
      <LinkTextSpan text={t("learn_more")} onTap={openCharity} />
    </ZText>
  );
}

const drawDonation = ({ donation }: PlacedDonation) => {
  const { charity, totalAmount, createdAt } = donation;
  return (
    <HistoryTile
      reference={t(`${charity.slug}.name`)}
      trailing={<AmountAndDate amount={totalAmount} date={createdAt} />}
    />
  );
};

const styles = StyleSheet.create({
  card: { alignItems: "flex-start", gap: 12, margin: 16, padding: 16, borderRadius: 6 },
  button: { alignSelf: "flex-start" },
  none: { paddingHorizontal: 16, textAlign: "center" },
});
