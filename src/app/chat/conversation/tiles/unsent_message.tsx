import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useIfSignedIn } from "@/app/session/use_if_signed_in";
import type { Message } from "@/core/data/models/message";
import { useBloc } from "@/packages/bloc/provide";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ConversationBloc } from "../conversation_bloc";
import { DiscardUnsent, SendAgain } from "../conversation_event";

/** Says below a message that it didn't arrive, and what can be done about it. */
export function UnsentMessage({ message }: { message: Message }) {
  const bloc = useBloc(ConversationBloc);
  const ifSignedIn = useIfSignedIn();
  return (
    <View style={styles.row}>
      <ZText role="alert" type="bodySmall" style={styles.text}>
        {t("message_not_sent")}
      </ZText>
      <TextLink
        text={t("retry")}
        onTap={() => ifSignedIn(() => bloc.add(new SendAgain(message)))}
      />
      <TextLink text={t("delete")} onTap={() => bloc.add(new DiscardUnsent(message))} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "flex-end",
    columnGap: 16,
    rowGap: 4,
  },
  text: { color: zarnelColorsPalette.error },
});
