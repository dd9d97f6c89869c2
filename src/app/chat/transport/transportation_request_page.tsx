import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import type { Listing } from "@/core/data/models/listing";
import { Provide, provide } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ContactDetails } from "./contact_details";
import { TransportationDetails } from "./transportation_details";
import { TransportationRequestBloc } from "./transportation_request_bloc";
import { TransportationRequestFetched } from "./transportation_request_event";
import { TransportationRequestHowItWorks } from "./transportation_request_how_it_works";
import type { Requester } from "./transportation_request_state";

export interface TransportationRequestArguments extends Requester {
  readonly conversationId: string;
  readonly product: Listing;
  readonly otherUserName: string;
}

export function TransportationRequestPage(given: TransportationRequestArguments) {
  const create = () => {
    const bloc = new TransportationRequestBloc(given);
    bloc.add(new TransportationRequestFetched(given.conversationId));
    return bloc;
  };
  return (
    <Provide all={[provide(TransportationRequestBloc, create)]}>
      <View style={styles.page}>
        <ZAppBar title={t("transportation_request_title")} />
        <Request {...given} />
      </View>
    </Provide>
  );
}

function Request({ conversationId, product, otherUserName }: TransportationRequestArguments) {
  const state = useBlocState(TransportationRequestBloc);
  useBlocListener(
    TransportationRequestBloc,
    (previous, { error, isSubmittedSuccessfullyNow: isSent }) => {
      if (error && error !== previous.error) tellFailure(error);
      if (isSent && !previous.isSubmittedSuccessfullyNow)
        ZarnelSnackbar.success(t("transportation_request_success"));
    },
  );
  if (state.isLoadingInProgress) return <CentredSpinner />;
  return (
    <ScrollPage>
      <View style={styles.sections}>
        {state.isFormSubmitted && !state.isSubmittedSuccessfullyNow && (
          <ZarnelCard.info
            text={
              state.hasCurrentUserSubmittedTheForm
                ? t("transportation_request_already_submitted_by_you")
                : t("transportation_request_already_submitted_by_other_participant", {
                    args: [otherUserName],
                  })
            }
            style={styles.notice}
          />
        )}
        <TransportationRequestHowItWorks product={product} otherUserName={otherUserName} />
        {state.shouldShowContactDetails && <ContactDetails />}
        <TransportationDetails conversationId={conversationId} />
      </View>
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  sections: { gap: 16, paddingBottom: 24 },
  notice: { marginHorizontal: 16, marginTop: 16 },
});
