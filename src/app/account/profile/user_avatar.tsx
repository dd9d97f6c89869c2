import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import { openImageModal } from "@/app/pictures/image_modal_body";
import { useImageSelection } from "@/app/pictures/use_image_selection";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { locate } from "@/core/locator";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey, withOpacity, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { UploadAvatar, UploadAvatarFromCamera, UserAvatarBloc } from "./user_avatar_bloc";

export function UserAvatar({ user }: { user: AuthenticatedUser }) {
  const create = provide(
    UserAvatarBloc,
    (read) => new UserAvatarBloc(read(AuthenticationBloc), user.id),
  );
  return (
    <Provide all={[create]}>
      <Picture user={user} />
    </Provide>
  );
}

function Picture({ user }: { user: AuthenticatedUser }) {
  const bloc = useBloc(UserAvatarBloc);
  const isLoading = useBlocState(bloc, (state) => state.isLoading);
  const pictures = useImageSelection();
  const defaultAvatar = `${locate("environment").baseurl}/images/default_avatar.png`;
  const { avatar = defaultAvatar, superSeller } = user;

  useBlocListener(bloc, (_, { error }) => {
    if (error) tellFailure(error);
  });

  const selectAvatar = () =>
    openImageModal({
      onCamera: async () => {
        const photo = await pictures.selectImageFromCamera();
        if (photo) bloc.add(new UploadAvatarFromCamera(photo));
      },
      onGallery: async () => {
        const [picture] = await pictures.selectGalleryImage();
        if (picture) bloc.add(new UploadAvatar(picture));
      },
    });

  return (
    <Tappable
      label={t("change_profile_picture")}
      aria-busy={isLoading}
      onPress={selectAvatar}
      style={[styles.circle, avatar !== defaultAvatar && styles.shadow]}
    >
      <UserCircleAvatar avatar={avatar} radius={40} isSuperSeller={superSeller} />
      {isLoading && (
        <View style={styles.veil}>
          <Spinner />
        </View>
      )}
    </Tappable>
  );
}

const size = 100;
const round = { borderRadius: size / 2, alignItems: "center", justifyContent: "center" } as const;

const styles = StyleSheet.create({
  circle: { ...round, width: size, height: size, backgroundColor: zarnelColorsPalette.white },
  shadow: { boxShadow: `0 0 6px ${withOpacity(grey.main, 0.3)}` },
  veil: {
    ...StyleSheet.absoluteFill,
    ...round,
    backgroundColor: withOpacity(zarnelColorsPalette.white, 0.6),
  },
});
