import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { BundleCardListing } from "@/app/bundles/bundle_card_listing_view";
import { ExtendedPaginatedListings } from "@/app/home/extended_paginated_listings";
import { RecentlySoldAds } from "@/app/home/recently_sold_ads";
import { SellerUpdateCardListing } from "@/app/home/timeline/seller_update_card_listing";
import { HorizontalListings } from "@/app/listing_page/parts/horizontal_listings";
import { BoostableListing, BoostSelectableListing } from "@/app/listings/boostable_listing";
import { type CardListingFlavor, calculateHeight } from "@/app/listings/card_size";
import { PaginatedGridview } from "@/app/listings/paginated_gridview";
import { PaginatedListings } from "@/app/listings/paginated_listings";
import { SimpleCardListing } from "@/app/listings/simple_card_listing";
import { Listing } from "@/core/data/models/listing";
import { TimelineListing } from "@/core/data/models/timeline";
import { locate } from "@/core/locator";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";
import { ZText } from "@/packages/zarnel_ui/z_text";

const picture = (name: string) => `${locate("environment").baseurl}/pictures/${name}/m`;

function sampleListing(change: object = {}): Listing {
  return Listing.fromJson({
    id: "sample",
    title: "Porcelain tea set for six",
    price_details: { amount: 1234.5, type: { name: "fixed", label: "Fixed price" } },
    image: picture("teapot.7"),
    seller: { id: "100014", name: "Maria" },
    favorites_count: 20,
    ...change,
  });
}

export function ListingCardsGallery() {
  const [isSelected, setSelected] = useState(false);
  const [boosts, setBoosts] = useState(0);
  const asking = { amount: null, type: { name: "ask", label: "Κατόπιν συμφωνίας με τον πωλητή" } };
  return (
    <>
      <Sample name="Simple">
        <Pair>
          <SimpleCardListing listing={sampleListing({ boosted: true })} />
          <SimpleCardListing
            listing={sampleListing({
              title: "Μεταχειρισμένο ποδήλατο βουνού με υδραυλικά φρένα",
              price_details: asking,
              image: picture("person-mountain-biking.2"),
              is_favorite: true,
            })}
          />
        </Pair>
      </Sample>
      <Sample name="Without a picture, without a heart">
        <Pair>
          <SimpleCardListing listing={sampleListing({ image: picture("missing.1") })} />
          <SimpleCardListing hasLikeButton={false} listing={sampleListing({ image: "" })} />
        </Pair>
      </Sample>
      <Sample name="Bundle">
        <Pair>
          <BundleCardListing listing={sampleListing()} />
        </Pair>
      </Sample>
      <Sample name="Boostable">
        <Pair flavor="boostable">
          <BoostableListing listing={sampleListing()} onBoost={() => setBoosts(boosts + 1)} />
          <BoostableListing listing={sampleListing({ boosted: true })} onBoost={() => {}} />
        </Pair>
        <ZText aria-live="polite">{`Boosts: ${boosts}`}</ZText>
      </Sample>
      <Sample name="Selectable for boosting">
        <Pair flavor="boostSelectable">
          <BoostSelectableListing
            listing={sampleListing()}
            isSelected={isSelected}
            onToggle={() => setSelected(!isSelected)}
          />
          <BoostSelectableListing
            listing={sampleListing({ favorites_count: null })}
            isSelected={!isSelected}
            onToggle={() => setSelected(!isSelected)}
          />
        </Pair>
      </Sample>
      <Sample name="News of a seller">
        <View style={styles.news}>
          <SellerUpdateCardListing listing={sampleNews()} />
        </View>
      </Sample>
      <Sample name="Strip">
        <HorizontalListings
          listings={["1", "2", "3", "4"].map((id) => sampleListing({ id }))}
          trailing={<ZText>See all</ZText>}
        />
      </Sample>
      <Sample name="Recently sold">
        <RecentlySoldAds listings={["1", "2", "3", "4", "5"].map((id) => sampleListing({ id }))} />
      </Sample>
    </>
  );
}

function sampleNews(): TimelineListing {
  const { id, title, priceDetails, image, seller } = sampleListing();
  return TimelineListing.fromJson({
    id,
    title,
    price_details: priceDetails.toJson(),
    images: [{ m: image, l: image, xl: image }],
    is_favorite: false,
    boosted: true,
    seller: seller?.toJson(),
  });
}

interface PairProps {
  flavor?: CardListingFlavor;
  children: React.ReactNode;
}

function Pair({ flavor = "simple", children }: PairProps) {
  return <View style={[styles.pair, { height: calculateHeight(190, flavor) }]}>{children}</View>;
}

export function FeedsGallery() {
  const [selected, setSelected] = useState(0);
  const { trendingFeedUrl, personalFeedUrl } = locate("environment");
  const feed = (url: string) => (
    <PaginatedListings
      url={url}
      renderCard={(listing) => <SimpleCardListing listing={listing} />}
    />
  );
  return (
    <View style={styles.page}>
      <ExtendedPaginatedListings
        header={
          <View style={styles.header}>
            <ZText type="titleSmall">A header that scrolls away</ZText>
          </View>
        }
        selected={selected}
        onSelect={setSelected}
        tabs={[
          { label: "Trending", view: feed(trendingFeedUrl) },
          { label: "For you", view: feed(personalFeedUrl) },
          { label: "Failing", view: feed(`${trendingFeedUrl}/none`) },
        ]}
      />
    </View>
  );
}

/** The third page fails once. */
export function ListingGridGallery() {
  const [count, setCount] = useState(2);
  const [status, setStatus] = useState<"idle" | "loading" | "failed">("idle");
  const loadMore = () => {
    setStatus("loading");
    setTimeout(() => {
      const isFailing = count === 4 && status !== "failed";
      setStatus(isFailing ? "failed" : "idle");
      if (!isFailing) setCount(count + 2);
    }, 300);
  };
  const listings = Array.from({ length: count }, (_, index) =>
    sampleListing({ id: String(index), title: `Listing ${index + 1}` }),
  );
  return (
    <View style={styles.page}>
      <PaginatedGridview
        listings={listings}
        renderCard={(listing) => <SimpleCardListing listing={listing} />}
        hasReachedMax={count >= 20}
        isLoading={status === "loading"}
        hasError={status === "failed"}
        onLoadMore={loadMore}
        onRefresh={async () => setCount(2)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: "row" },
  news: { width: 180 },
  page: { height: 700, marginHorizontal: -16 },
  header: { height: 160, alignItems: "center", justifyContent: "center" },
});
