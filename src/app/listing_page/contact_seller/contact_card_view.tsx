/*
 * Shows the two ways to reach a seller from a listing: asking a question and making an offer. Both
 * buttons stay visible and are merely disabled when their way isn't open.
 */
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Product } from "@/core/data/models/product";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PlaceABidModalBottomSheet } from "./place_a_bid_modal";
import { useAskSeller } from "./use_ask_seller";

export function ContactCard({ product }: { product: Product }) {
  const isSignedIn = useBlocState(AuthenticationBloc, ({ user }) => user !== undefined);
  // Either the handler for asking or undefined; undefined disables both buttons.
  const ask = useAskSeller(product);
  const { id, title, images, bids } = product;
  // An offer needs more than a question does: a signed-in user and bids enabled on the product.
  // Comparing with true makes a product without bids count as not taking offers.
  const takesOffers = isSignedIn && ask !== undefined && bids?.enabled === true;

  // A single id makes the sheet show the product's picture and title instead of a bundle. Without
  // images the url is undefined.
  const offer = () =>
    void PlaceABidModalBottomSheet.show({
      imageUrl: images[0]?.s,
      itemIds: [id],
      productTitle: title,
    });
  return (
    <View style={styles.card}>
      <ZText type="titleMedium">{t("send_message")}</ZText>
      <ZarnelOutlinedButton
        label={t("ask_a_question")}
        icon={icons.question}
        iconColor={colors.secondary}
        isDisabled={!ask}
        onPress={ask}
      />
      <ZarnelOutlinedButton
        label={t("make_an_offer")}
        icon={icons.makeOffer}
        iconColor={colors.secondary}
        isDisabled={!takesOffers}
        onPress={offer}
      />
    </View>
  );
}

const styles = StyleSheet.create({ card: { gap: 12, paddingTop: 8 } });
