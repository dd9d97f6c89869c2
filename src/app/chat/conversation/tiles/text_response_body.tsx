import { useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { tellFailure } from "@/app/common/tell_failure";
import { AppRouter } from "@/app/routing/app_router";
import type { Message } from "@/core/data/models/message";
import { locate } from "@/core/locator";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { InlineLink, underlined } from "@/packages/zarnel_ui/buttons/text_links";
import { TranslationButton } from "@/packages/zarnel_ui/buttons/translation_button";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ConversationBloc } from "../conversation_bloc";
import { useParticipants } from "../participants";
import { ChatTranslationCubit } from "./chat_translation_cubit";
import { ZarnelUrlLinkifier } from "./url_linkifier";

export function TextResponseBody({ message }: { message: Message }) {
  const { user } = useParticipants();
  if (!message.translatable || message.isUser(user.id)) {
    return <LinkedText text={message.wordsIn()} isOnItsWay={message.isFake} />;
  }
  return (
    <Provide
      all={[
        provide(ChatTranslationCubit, (read) => {
          const { conversation } = read(ConversationBloc).state;
          return new ChatTranslationCubit(conversation.id, locate("environment").locale, message);
        }),
      ]}
    >
      <TranslatableText />
    </Provide>
  );
}

function TranslatableText() {
  const translation = useBloc(ChatTranslationCubit);
  const { usersText, translateStatus, isLoading } = useBlocState(ChatTranslationCubit);
  const isOriginal = translateStatus === "originalText";
  useBlocListener(ChatTranslationCubit, (_, { error }) => {
    if (error) tellFailure(error);
  });
  return (
    <View style={styles.column}>
      <LinkedText text={usersText} />
      <TranslationButton
        isInline
        isLoading={isLoading}
        isTranslationHidden={isOriginal}
        onTap={() => (isOriginal ? translation.translateMessage() : translation.clearTranslation())}
      />
    </View>
  );
}

interface LinkedTextProps {
  text: string;
  isOnItsWay?: boolean;
}

function LinkedText({ text, isOnItsWay = false }: LinkedTextProps) {
  const conversation = useBloc(ConversationBloc);
  // Where links are checked is told with the conversation's details.
  const canOpen = useBlocState(ConversationBloc, ({ isInitialised }) => isInitialised);
  const pieces = useMemo(() => ZarnelUrlLinkifier.parse(text), [text]);
  const open = (link: string) => {
    const gate = conversation.state.linksGateUrl;
    AppRouter.openInExternalWebView(gate ? `${gate}&url=${encodeURIComponent(link)}` : link);
  };
  return (
    <ZText selectable style={isOnItsWay ? styles.onItsWay : styles.text}>
      {pieces.map(({ text: words, link }, index) =>
        link && canOpen ? (
          <InlineLink
            // biome-ignore lint/suspicious/noArrayIndexKey: a text may have a piece twice
            key={index}
            text={words}
            onTap={() => open(link)}
            onLongPress={selectsText}
            style={styles.link}
          />
        ) : (
          words
        ),
      )}
    </ZText>
  );
}

/** The phone does that by itself. */
const selectsText = () => {};

const styles = StyleSheet.create({
  column: { gap: 10 },
  text: { color: grey[800] },
  onItsWay: { color: grey[500] },
  link: { ...underlined, color: colors.link },
});
