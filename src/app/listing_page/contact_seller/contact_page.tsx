/*
 * Lets a person send a seller a question, either a ready one with a single tap or one typed by
 * hand. Both go through the same send function to the ContactPageBloc, whose states come back to a
 * listener that reports failure or closes the sheet and opens the conversation. The bloc belongs
 * to the form, so each opening works with its own.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { AppRouter, push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { ActivateBuyer } from "@/app/session/authentication_event";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { useCloseOverlay, useKeptOpen } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_bottom_sheet";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey, primary, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BuyerOnBoarding } from "./buyer_on_boarding";
import {
  ContactPageBloc,
  MessageSubmissionFailure,
  MessageSubmitted,
  MessageSubmitting,
  SubmitMessage,
} from "./contact_page_bloc";

/** Whoever asks a seller for the first time reads a word about safety before. */
export const ContactPage = {
  show: (adId: string) =>
    showZarnelModalBottomSheet(
      () => (
        <BuyerOnBoarding>
          <ContactForm adId={adId} />
        </BuyerOnBoarding>
      ),
      { isScrollControlled: true },
    ).result,
};

/**
 * These are translation keys. Tapping one sends its translated text straight away, past the text
 * field and whatever is typed there.
 */
const readyMessages = ["still_available", "minimum_price", "current_price_buy"] as const;

/**
 * The provider sits above Question because the hooks there look the bloc up. Building the bloc
 * also starts fetching the conversations as they are before anything is asked, which it needs
 * later to tell a new question from an old one.
 */
function ContactForm({ adId }: { adId: string }) {
  return (
    <Provide all={[provide(ContactPageBloc, () => new ContactPageBloc())]}>
      <ZarnelBottomSheet title={t("ask_a_question")}>
        <Question adId={adId} />
      </ZarnelBottomSheet>
    </Provide>
  );
}

function Question({ adId }: { adId: string }) {
  const bloc = useBloc(ContactPageBloc);
  const session = useBloc(AuthenticationBloc);
  const isSending = useBlocState(ContactPageBloc, (state) => state instanceof MessageSubmitting);
  const close = useCloseOverlay();
  const [text, setText] = useState("");
  // Blank text can't be sent, but the text itself goes out untrimmed; the bloc trims both sides
  // when it compares messages.
  const isFilled = text.trim() !== "";
  // The listener below lives in this component, so if the sheet went away during sending, nobody
  // would report how it ended.
  useKeptOpen(isSending);

  useBlocListener(ContactPageBloc, (_, state) => {
    // The sheet stays open and the text stays in its field, so the same question can be sent
    // again.
    if (state instanceof MessageSubmissionFailure) {
      tellFailure(state.exception);
    }
    // The sheet is closed before navigating, so that the conversation isn't opened beneath it.
    // ActivateBuyer is added only here, after a message was really sent.
    if (state instanceof MessageSubmitted) {
      ZarnelSnackbar.success(t("message_sent"));
      close();
      session.add(new ActivateBuyer());
      // The conversation can be missing although the message arrived: no id was known, or loading
      // it failed. The list of conversations is opened then.
      if (state.conversation) void AppRouter.goToConversation(state.conversation);
      else push("/conversations");
    }
  });

  const send = (message: string) => {
    // The send button gives way to a spinner while sending, but the ready messages stay tappable.
    // This check keeps a second tap from sending another question.
    if (!isSending) bloc.add(new SubmitMessage(adId, message));
  };

  return (
    <>
      {readyMessages.map((key) => (
        <Tappable key={key} onPress={() => send(t(key))} style={styles.ready}>
          <ZIcon icon={icons.readyMessage} size={16} color={primary.main} />
          <ZText type="titleSmall" style={styles.readyText}>
            {t(key)}
          </ZText>
        </Tappable>
      ))}
      <Divider />
      <View style={styles.own}>
        <View style={styles.field}>
          <CustomTextFormField
            hintText={t("tap_to_send_message")}
            value={text}
            onChange={setText}
            maxLines={4}
            autofocus
          />
        </View>
        {isSending ? (
          <Spinner size={18} />
        ) : (
          <IconButton
            icon={icons.send}
            label={t("send_message")}
            size={18}
            color={isFilled ? primary.main : withOpacity(grey.main, 0.7)}
            onPress={isFilled ? () => send(text) : undefined}
          />
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  ready: {
    flexDirection: "row",
    alignItems: "center",
    gap: 16,
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  readyText: { flex: 1, color: grey.main },
  own: { flexDirection: "row", alignItems: "center", gap: 8, padding: 16 },
  field: { flex: 1 },
});
