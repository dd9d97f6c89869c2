import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import type { ReviewRequest } from "@/core/data/models/review_request";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PagedTab } from "../paged/paged_list";
import { ReviewCard } from "./review_card";
import { ReviewRequestsBloc } from "./review_requests_bloc";

/** The reviews already written are there, too. */
export function ReviewsBody() {
  return (
    <Provide all={[provide(ReviewRequestsBloc, () => new ReviewRequestsBloc())]}>
      <Reviews />
    </Provide>
  );
}

function Reviews() {
  return (
    <PagedTab
      bloc={useBloc(ReviewRequestsBloc)}
      renderItem={drawRequest}
      empty={<NoReviews />}
      failure="something_went_wrong"
    />
  );
}

const drawRequest = (request: ReviewRequest) => <ReviewCard request={request} />;

function NoReviews() {
  return (
    <View style={styles.empty}>
      <ZPicture path="assets/images/rating.svg" width={200} />
      <ZText type="bodyLarge" style={styles.text}>
        {t("owner_no_reviews_yet")}
      </ZText>
      <PrimaryButton.filled
        label={t("sell_something")}
        icon={icons.sell}
        onPress={() => push("/sell")}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: "center", paddingHorizontal: 16 },
  text: { marginTop: 24, marginBottom: 12, textAlign: "center" },
});
