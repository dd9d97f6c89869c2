/*
 * Shows the sheet for offering a price, on one listing or a bundle. PlaceABid watches the whole
 * state of the BidsCubit and decides between spinner, form and closing; Offer and Option show the
 * choices and write them back to the cubit. The amount travels only through that state: the button
 * calls submitBid without arguments, and the listener reacts to the conversation or error that
 * comes of it.
 */
import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import { t } from "@/app/common/t";
import { BundleItemsIcon } from "@/app/listings/bundle_items_icon";
import { push } from "@/app/routing/app_router";
import type { BidOptions } from "@/core/data/models/suggested_bids";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { PriceInputfield } from "@/packages/zarnel_ui/inputs/price_input_field";
import { priceInputFormatter } from "@/packages/zarnel_ui/inputs/price_input_formatter";
import { useCloseOverlay, useKeptOpen } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_bottom_sheet";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BidsCubit } from "./bids_cubit";

/**
 * More than one id makes it a bundle, which is shown by its count; productTitle is used only for a
 * single listing.
 */
interface Offered {
  imageUrl?: string;
  itemIds: readonly string[];
  productTitle?: string;
}

/** The sheet in which a buyer proposes a price, for one listing or a bundle. Answers whether an offer was made. */
export const PlaceABidModalBottomSheet = {
  // The result is true only after an offer was made, since that path alone closes with a value.
  // The cubit is built for this sheet, so choices from an earlier opening don't come back.
  show: (offered: Offered) =>
    showZarnelModalBottomSheet<boolean>(
      () => (
        <Provide all={[provide(BidsCubit, () => new BidsCubit(offered.itemIds))]}>
          <PlaceABid {...offered} />
        </Provide>
      ),
      { enableDrag: false, isScrollControlled: true },
    ).result,
};

function PlaceABid(offered: Offered) {
  const cubit = useBloc(BidsCubit);
  const { isInitiating, suggestedBids, loading, selectedAmount, validationError } =
    useBlocState(BidsCubit);
  const close = useCloseOverlay();
  // Keeps the sheet while the offer is under way, as the listener that reports the outcome lives
  // in it.
  useKeptOpen(loading);

  useBlocListener(BidsCubit, (_, { conversation, error }) => {
    // The conversation is in the state only once the offer stands. It is handed to the next page
    // as an object, so no id has to be looked up there.
    if (conversation) {
      ZarnelSnackbar.success(t("bid_success"));
      close(true);
      push("/conversation", { conversation });
    }
    if (error) {
      // Without prices there is nothing to choose; a choice that couldn't be sent stays.
      if (!suggestedBids) close();
      // The error is a translation key, such as no_network_error.
      ZarnelSnackbar.error(t(error));
    }
  });

  // Must stay below the hooks: React needs the same hooks in the same order on every render, and
  // this return comes and goes with loading.
  if (isInitiating) return <CentredSpinner />;
  // Two cases are left after loading. With prices, the form and the offer button are shown, along
  // with a warning if the last amount was refused. If the prices themselves were refused with a
  // reason, only the warning and a close button remain.
  return (
    <>
      <ZarnelBottomSheet title={t("make_an_offer")}>
        <View style={styles.content}>
          {suggestedBids && <Offer {...offered} />}
          {validationError && <ZarnelCard.warning role="alert" text={t(validationError)} />}
        </View>
      </ZarnelBottomSheet>
      {suggestedBids ? (
        <ZarnelBottomButton
          label={t("make_an_offer")}
          isLoading={loading}
          isDisabled={selectedAmount.finalCost === 0}
          onPress={() => void cubit.submitBid()}
        />
      ) : (
        <ZarnelBottomButton label={t("close")} onPress={() => close()} />
      )}
    </>
  );
}

function Offer({ imageUrl, itemIds, productTitle }: Offered) {
  const cubit = useBloc(BidsCubit);
  const { suggestedBids, selectedBidOption, customBid } = useBlocState(BidsCubit);
  // The same reading by position as in the cubit's selectedAmount; if one changes, a button would
  // show a different price from the one sent. A missing suggestion simply leaves out its button,
  // while custom is offered regardless.
  const [first, second] = suggestedBids?.priceOptions ?? [];
  const count = itemIds.length;
  // The price field exists only while custom is chosen, so coming back to it mounts a new one. Its
  // initial text is therefore taken from customBid, which outlives a switch to a suggestion; zero
  // gives an empty field rather than a 0 to delete.
  return (
    <>
      <View style={styles.item}>
        <View style={styles.picture}>
          {count > 1 ? (
            <BundleItemsIcon imageUrl={imageUrl} itemsCount={count} countFontSize={28} />
          ) : (
            <NetworkPicture
              url={imageUrl}
              fallback={<PictureFallback size={24} />}
              style={StyleSheet.absoluteFill}
            />
          )}
        </View>
        <View style={styles.itemTexts}>
          <ZText>{count > 1 ? t("n_items_bundle", { args: [count] }) : productTitle}</ZText>
          <ZText type="titleMedium">{suggestedBids?.initialPrice.amountInEuroFormatted}</ZText>
        </View>
      </View>
      <ZText>{t("offer_desc")}</ZText>
      <ZText type="titleMedium">{t("your_offer")}</ZText>
      <RadioGroup label={t("your_offer")} style={styles.options}>
        {first && (
          <Option
            option="tenPercent"
            title={first.amount.amountInEuroFormatted}
            subtitle={first.subtitle}
          />
        )}
        {second && (
          <Option
            option="twentyPercent"
            title={second.amount.amountInEuroFormatted}
            subtitle={second.subtitle}
          />
        )}
        <Option option="custom" title={t("custom")} subtitle={t("set_price")} />
      </RadioGroup>
      {selectedBidOption === "custom" && (
        <PriceInputfield
          label={t("your_offer")}
          hintText={t("euro")}
          initialText={customBid.finalCost > 0 ? customBid.amountInEuroFormattedWithoutEuro : ""}
          autofocus
          autoValidate
          inputFormatters={[priceInputFormatter]}
          onChange={(text) => cubit.updateCustomBidAmount(text)}
        />
      )}
    </>
  );
}

/**
 * Both texts are shown as they come, so the caller formats or translates them beforehand.
 */
interface OptionProps {
  option: BidOptions;
  title: string;
  subtitle: string;
}

/**
 * Keeps no selection of its own: pressing writes the option to the cubit, and each button compares
 * itself with the state, so two can't be marked at once. The role and aria-checked tell screen
 * readers what the border colour shows.
 */
function Option({ option, title, subtitle }: OptionProps) {
  const cubit = useBloc(BidsCubit);
  const isSelected = useBlocState(BidsCubit, (state) => state.selectedBidOption === option);
  return (
    <Tappable
      role="radio"
      aria-checked={isSelected}
      onPress={() => cubit.updateSuggestedBidOption(option)}
      style={[styles.option, isSelected && styles.selected]}
    >
      <ZText type="titleSmall" style={styles.centred}>
        {title}
      </ZText>
      <ZText type="bodySmall" style={styles.centred}>
        {subtitle}
      </ZText>
    </Tappable>
  );
}

/**
 * On a content width of 343, three options need at least 103 each, about 309, plus two gaps of 8,
 * so 325 in all; flexGrow shares out the remaining 18. The border is 2 wide whether selected or
 * not, and only its colour changes, so choosing an option doesn't shift the layout.
 */
const styles = StyleSheet.create({
  content: { gap: 16, padding: 16 },
  item: { flexDirection: "row", gap: 12 },
  picture: { width: 60, height: 60, borderRadius: 4, overflow: "hidden" },
  itemTexts: { flex: 1, gap: 4 },
  options: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  // They share a row unless an amount needs more than its third.
  option: {
    flexGrow: 1,
    minWidth: "30%",
    gap: 4,
    paddingVertical: 12,
    paddingHorizontal: 4,
    borderWidth: 2,
    borderRadius: 8,
    borderColor: primary[200],
  },
  selected: { borderColor: primary.main },
  centred: { textAlign: "center" },
});
