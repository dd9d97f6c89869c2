import { useRef, useState } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { tellFailure } from "@/app/common/tell_failure";
import { AppConfigurationBloc } from "@/app/configuration/app_configuration_bloc";
import { closePages } from "@/app/routing/app_router";
import { useRouteObserver } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Message } from "@/core/data/models/message";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ConfettiWrapper } from "@/packages/zarnel_ui/confetti/confetti_wrapper";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { PaginatedListview } from "@/packages/zarnel_ui/lists/paginated_listview";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import { SnackbarRoom } from "@/packages/zarnel_ui/overlays/above_snackbar";
import type { Scroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import type { ChatPages } from "../pages";
import { UserHasLeftBanner, UserNotAvailableBanner } from "./banners";
import { BuyNowAppBarBottom } from "./buy_now_app_bar_bottom";
import { ConversationAppBar } from "./conversation_app_bar";
import { ConversationBloc } from "./conversation_bloc";
import {
  ConversationCovered,
  ConversationInitialized,
  FetchPastMessages,
} from "./conversation_event";
import { ConversationInputBloc } from "./conversation_input_bloc";
import type { ConversationState } from "./conversation_state";
import { IncomingMessage } from "./incoming_message";
import { MessageExchanges } from "./message_exchanges";
import { MessageInput } from "./message_input";
import { keyOf } from "./messages";
import { conversationsInFront, pagesOf } from "./open_conversations";
import { MessageTile } from "./tiles/message_tile";

export function ConversationPage({ conversation }: ChatPages["/conversation"]) {
  return (
    <Provide
      all={[
        provide(ConversationBloc, (read) => {
          const { configuration } = read(AppConfigurationBloc).state;
          const user = read(AuthenticationBloc).state.getUser;
          return new ConversationBloc(
            conversation,
            user,
            read(MessageExchanges).of(conversation, user.id),
            configuration?.discountCampaigns,
          );
        }),
        provide(ConversationInputBloc, (read) => new ConversationInputBloc(read(ConversationBloc))),
      ]}
    >
      <ConfettiWrapper>{(play) => <ConversationView throwConfetti={play} />}</ConfettiWrapper>
    </Provide>
  );
}

function ConversationView({ throwConfetti }: { throwConfetti: () => void }) {
  const bloc = useBloc(ConversationBloc);
  const userInfo = useRef<View>(null);
  const [isScrolling, setScrolling] = useState(false);
  useBlocListener(ConversationBloc, (_, state) => {
    const { conversation, error, playConfetti, goToConversations, hasLeft } = state;
    if (playConfetti) throwConfetti();
    if (error) tellFailure(error);
    if (hasLeft) closePages(pagesOf(conversation.id));
    if (goToConversations) closePages(conversationsInFront);
  });
  useRouteObserver({
    didPushNext: () => bloc.add(new ConversationCovered(true)),
    didPopNext: () => bloc.add(new ConversationCovered(false)),
  });
  return (
    <View style={styles.page}>
      <ConversationAppBar
        userInfo={userInfo}
        bottom={<BuyNowAppBarBottom userInfo={userInfo} isScrolling={isScrolling} />}
      />
      <Messages onScrolling={setScrolling} />
      <IncomingMessage />
      <Foot />
    </View>
  );
}

function Messages({ onScrolling }: { onScrolling: (isScrolling: boolean) => void }) {
  const bloc = useBloc(ConversationBloc);
  const messages = useBlocState(ConversationBloc, (state) => state.messages);
  const hasReachedMax = useBlocState(ConversationBloc, (state) => state.hasReachedMax);
  const hasPastFailed = useBlocState(ConversationBloc, (state) => state.hasPastFailed);
  const isLoadingPast = useBlocState(ConversationBloc, (state) => state.isLoadingPast);
  const hasBegun = useBlocState(ConversationBloc, (state) => state.minId !== undefined);
  const scroll = useRef<Scroll>(null);
  useBlocListener(ConversationBloc, (previous, next) => {
    if (newestOwn(next) > newestOwn(previous)) scroll.current?.scrollToTop();
  });
  return (
    <>
      {isLoadingPast && <LoadingLine />}
      <PaginatedListview
        ref={scroll}
        isReversed
        items={messages}
        keyOf={keyOf}
        renderItem={drawMessage}
        hasReachedMax={hasReachedMax || !hasBegun}
        hasError={hasPastFailed}
        isRetrying={isLoadingPast}
        onLoadMore={() => bloc.add(new FetchPastMessages())}
        loader={<View />}
        onMove={(distance) => {
          if (distance > 10) Keyboard.dismiss();
          if (distance === 0 || Math.abs(distance) > 2) onScrolling(distance !== 0);
        }}
        style={styles.list}
      />
    </>
  );
}

/** Grows with every message that the user sends. */
const newestOwn = ({ unsent }: ConversationState) => unsent[0]?.localId ?? -1;

const drawMessage = (message: Message) => <MessageTile message={message} />;

function Foot() {
  const bloc = useBloc(ConversationBloc);
  const { isLoadingFuture, futureFailure, isTerminated, otherSubscriber, isUserAvailable } =
    useBlocState(ConversationBloc, (state) => ({
      isLoadingFuture: state.isLoadingFuture,
      futureFailure: state.futureFailure,
      isTerminated: state.isTerminated,
      otherSubscriber: state.otherSubscriber,
      isUserAvailable: state.isUserAvailable,
    }));
  return (
    <>
      {futureFailure && (
        <RetryBlock
          message={futureFailure.getError}
          isLoading={isLoadingFuture}
          onRetry={() => bloc.add(new ConversationInitialized())}
        />
      )}
      {isLoadingFuture && <LoadingLine />}
      {isTerminated ? (
        <UserHasLeftBanner user={otherSubscriber} />
      ) : otherSubscriber && isUserAvailable === false ? (
        <UserNotAvailableBanner user={otherSubscriber} />
      ) : (
        <MessageInput />
      )}
      <SnackbarRoom />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.background },
  list: { flex: 1 },
});
