import { StyleSheet, View } from "react-native";
import { Links } from "@/app/common/help_articles";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { t } from "@/app/common/t";
import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import { AppRouter, push } from "@/app/routing/app_router";
import type { Listing } from "@/core/data/models/listing";
import { locate } from "@/core/locator";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { CardSection } from "@/packages/zarnel_ui/cards/card_section";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { TransportationRequestBloc } from "./transportation_request_bloc";

interface HowItWorksProps {
  product: Listing;
  otherUserName: string;
}

export function TransportationRequestHowItWorks({ product, otherUserName }: HowItWorksProps) {
  const { userId, isFormSubmitted } = useBlocState(TransportationRequestBloc);
  const { image, title, seller } = product;
  const explanation =
    seller?.id === userId
      ? t("transportation_request_form_explanation_seller", { args: [otherUserName] })
      : t("transportation_request_form_explanation_buyer", {
          args: [seller?.name ?? otherUserName],
        });
  const openPrices = () => {
    const { baseurl, locale } = locate("environment");
    AppRouter.openInPdfView(Links.transportationPriceIndication(baseurl, locale));
  };
  return (
    <CardSection title={t("transportation_how_it_works")}>
      <View style={styles.content}>
        <Tappable
          onPress={() => push("/product", ProductNavigationData.fromListing(product))}
          style={styles.listing}
        >
          <NetworkPicture url={image} style={styles.picture} />
          <ZText type="titleMedium" numberOfLines={2} style={styles.title}>
            {title}
          </ZText>
        </Tappable>
        {!isFormSubmitted && (
          <ZarnelCard.info
            text={[
              `${explanation} `,
              <LinkTextSpan
                key="prices"
                text={t("transportation_price_indication")}
                onTap={openPrices}
              />,
            ]}
          />
        )}
      </View>
    </CardSection>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, padding: 16 },
  listing: { flexDirection: "row", alignItems: "center", gap: 12 },
  picture: { width: 60, height: 60, borderRadius: 4, overflow: "hidden" },
  title: { flex: 1 },
});
