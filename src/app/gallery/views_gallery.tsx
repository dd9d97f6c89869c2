import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { CategoryTile } from "@/app/categories/category_tile";
import { ExpandableCategoryTile } from "@/app/categories/expandable_category_tile";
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
import { openImageModal } from "@/app/pictures/image_modal_body";
import { useImageSelection } from "@/app/pictures/use_image_selection";
import { FollowButton } from "@/app/seller_profile/follow_button";
import { ItemCountDivider } from "@/app/selling/own_listings/item_count_divider";
import { CardDeleteButton } from "@/app/wallet/card_delete_button";
import { TransactionItemWithUserAvatar } from "@/app/wallet/review_requests/transaction_item_with_user_avatar";
import type { Asset } from "@/core/data/media/asset";
import { Category } from "@/core/data/models/category";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { PriceDetails } from "@/core/data/models/price_details";
import { locate } from "@/core/locator";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";
import { ZText } from "@/packages/zarnel_ui/z_text";

const price = (amount?: number) =>
  PriceDetails.fromJson({ amount, type: { name: "fixed", label: "Fixed price" } });

const discounted = new MoneyAmount({
  originalCost: 350,
  discountedCost: 0,
  finalCost: 0,
  campaignType: "free",
});

export function ViewsGallery() {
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

export function CategoriesGallery() {
  const [chosen, setChosen] = useState("");
  const category = (id: string, name: string) => Category.fromJson({ id, name, icon_slug: "car" });
  return (
    <>
      <Sample name="Tiles">
        <CategoryTile
          title="Σπίτι και κήπος"
          subtitle="Έπιπλα, εργαλεία, φυτά"
          iconUrl={category("1", "").iconUrl}
          hasChevron
          onTap={() => setChosen("Σπίτι και κήπος")}
        />
        <CategoryTile
          isDense
          title="Без иконка"
          subtitle="По-нисък ред"
          onTap={() => setChosen("Без иконка")}
        />
        <ExpandableCategoryTile
          title="Furniture"
          subCategories={[category("2", "Tables"), category("3", "Chairs")]}
          onChoose={({ name }) => setChosen(name)}
        />
      </Sample>
      <ZText aria-live="polite">{`Chosen: ${chosen}`}</ZText>
    </>
  );
}

export function ImageSelectionGallery() {
  const selection = useImageSelection();
  const [chosen, setChosen] = useState<readonly Asset[]>([]);
  const open = () =>
    openImageModal({
      onCamera: async () => {
        const photo = await selection.selectImageFromCamera();
        if (photo) setChosen([photo]);
      },
      onGallery: async () => setChosen(await selection.selectGalleryImage({ maxImages: 3 })),
    });
  return (
    <Sample name="Choosing pictures">
      <ZarnelOutlinedButton label="Add up to 3 pictures" onPress={open} />
      <ZText aria-live="polite">{`Pictures: ${chosen.map(({ name }) => name).join(", ")}`}</ZText>
    </Sample>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
  transaction: { marginLeft: 20 },
});
