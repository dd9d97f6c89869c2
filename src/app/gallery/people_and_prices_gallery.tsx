import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { FreeEscrowBanner } from "@/app/chat/conversation/tiles/free_escrow_banner";
import { ItemWithUserAvatar } from "@/app/chat/inbox/item_with_user_avatar";
import { PaymentLogos } from "@/app/checkout/paying/payment_logos";
import { MoneyAmountText } from "@/app/common/views/money_amount_text";
import { MeetInPersonRow } from "@/app/delivery/meet_in_person_row";
import { PriceTag } from "@/app/listing_page/parts/price_tag";
import { PaymentShippingDetails } from "@/app/orders/shipping/by_hand/payment_shipping_details";
import { InfoClickText } from "@/app/payment/info_click_text";
import { SuperSellerUserBanner } from "@/app/people/super_seller_user_banner";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import { UserRating } from "@/app/people/user_rating";
import { FollowButton } from "@/app/seller_profile/follow_button";
import { ItemCountDivider } from "@/app/selling/own_listings/item_count_divider";
import { CardDeleteButton } from "@/app/wallet/card_delete_button";
import { TransactionItemWithUserAvatar } from "@/app/wallet/review_requests/transaction_item_with_user_avatar";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { PriceDetails } from "@/core/data/models/price_details";
import { locate } from "@/core/locator";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";

const price = (amount?: number) =>
  PriceDetails.fromJson({ amount, type: { name: "fixed", label: "Fixed price" } });

const discounted = new MoneyAmount({
  originalCost: 350,
  discountedCost: 0,
  finalCost: 0,
  campaignType: "free",
});

export function PeopleAndPricesGallery() {
  const [isFollowing, setFollowing] = useState(false);
  const { baseurl } = locate("environment");
  const face = `${baseurl}/pictures/faces/woman-curly-hair-medium-light`;
  const teapot = `${baseurl}/pictures/teapot.7/m`;
  return (
    <>
      <Sample name="Avatars">
        <View style={styles.row}>
          <UserCircleAvatar avatar={face} radius={30} isSuperSeller={false} />
          <UserCircleAvatar avatar={undefined} radius={30} isSuperSeller={false} />
          <ItemWithUserAvatar avatar={face} isSuperSeller />
          <View style={styles.transaction}>
            <TransactionItemWithUserAvatar
              itemImage={teapot}
              itemsCount={3}
              avatar={face}
              isSuperSeller
              size={70}
            />
          </View>
        </View>
      </Sample>
      <Sample name="Ratings">
        <UserRating averageRating="4,8" reviewsCount={1234} onTap={() => {}} hasBrackets />
        <UserRating averageRating="" reviewsCount={0} onTap={() => {}} />
      </Sample>
      <Sample name="Prices">
        <MoneyAmountText amount={MoneyAmount.fromCents(123450)} />
        <MoneyAmountText amount={discounted} strikeThrough showsFree leadingText="+" />
        <View style={styles.row}>
          <PriceTag priceDetails={price(470)} />
          <PriceTag priceDetails={price()} />
        </View>
      </Sample>
      <Sample name="Following">
        <FollowButton
          isFollowing={isFollowing}
          isLoading={false}
          onPress={() => setFollowing(!isFollowing)}
        />
      </Sample>
      <Sample name="Notes">
        <SuperSellerUserBanner />
        <FreeEscrowBanner />
        <MeetInPersonRow />
        <PaymentLogos />
        <InfoClickText text="Learn more" url={baseurl} fontSize={14} />
        <ItemCountDivider title="Φωτογραφικές μηχανές" count={1234} />
        <CardDeleteButton name="Visa" onTap={() => {}} />
      </Sample>
      <Sample name="Shipping details">
        <PaymentShippingDetails
          address="Πανεπιστημίου 12, 106 79 Αθήνα"
          fullName="Μαρία Παπαδοπούλου"
          contactPhone="+30 210 123 4567"
        />
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
  transaction: { marginLeft: 20 },
});
