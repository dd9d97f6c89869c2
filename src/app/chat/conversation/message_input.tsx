import { useRef } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { openImageModal } from "@/app/pictures/image_modal_body";
import { useImageSelection } from "@/app/pictures/use_image_selection";
import { useIfSignedIn } from "@/app/session/use_if_signed_in";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import {
  grey,
  primary,
  withOpacity,
  zarnelColorsPalette,
} from "@/packages/zarnel_ui/tokens/colors";
import { deleteFile } from "@/platform/files";
import { recordVideo } from "../video/record_video";
import { sendVideo } from "../video/video_uploading_sheet";
import { ConversationBloc } from "./conversation_bloc";
import { FetchNewMessages } from "./conversation_event";
import {
  ConversationInputBloc,
  SendCameraImage,
  SendImage,
  SendMessage,
  UserInput,
} from "./conversation_input_bloc";

/** For so long the second tap of a double tap on "Send" may come, where "Attach" stands by then. */
const doubleTapMs = 300;

export function MessageInput() {
  const conversation = useBloc(ConversationBloc);
  const input = useBloc(ConversationInputBloc);
  const { text } = useBlocState(ConversationInputBloc);
  const images = useImageSelection();
  const sentAt = useRef(Number.NEGATIVE_INFINITY);
  const ifSignedIn = useIfSignedIn();

  const send = () => {
    sentAt.current = performance.now();
    input.add(new SendMessage());
  };

  const attach = () => {
    if (performance.now() - sentAt.current < doubleTapMs) return;
    Keyboard.dismiss();
    openImageModal({
      onCamera: async () => {
        const photo = await images.selectImageFromCamera();
        if (photo) input.add(new SendCameraImage(photo));
      },
      onGallery: async () => {
        const [image] = await images.selectGalleryImage();
        if (image) input.add(new SendImage(image));
      },
      onVideo: async () => {
        const film = await recordVideo();
        if (!film) return;
        if (conversation.isClosed) return deleteFile(film);
        await sendVideo(conversation.state.conversation.id, film).result;
        conversation.add(new FetchNewMessages(true));
      },
    });
  };

  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        <CustomTextFormField
          hintText={t("tap_to_send_message")}
          value={text}
          onChange={(typed) => input.add(new UserInput(typed))}
          maxLines={5}
          textCapitalization="sentences"
          style={styles.text}
        />
      </View>
      {text === "" ? (
        <IconButton
          icon={icons.picture}
          label={t("attach")}
          color={primary.main}
          onPress={() => ifSignedIn(attach)}
        />
      ) : (
        <IconButton
          icon={icons.send}
          label={t("send")}
          color={primary.main}
          onPress={() => ifSignedIn(send)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "flex-end",
    gap: 4,
    paddingVertical: 8,
    paddingLeft: 16,
    paddingRight: 8,
    borderTopWidth: 1,
    borderTopColor: withOpacity(grey.main, 0.4),
    backgroundColor: zarnelColorsPalette.white,
  },
  field: { flex: 1 },
  text: { fontWeight: "400", paddingVertical: 10 },
});
