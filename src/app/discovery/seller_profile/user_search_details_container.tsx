import { StyleSheet, View } from "react-native";
import { FailedMessage, GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { t } from "@/app/common/t";
import { UserCard } from "@/app/common/views/user_card";
import { useVisitorChange } from "@/app/session/visitor";
import type { User, UserDetails } from "@/core/data/models/user";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/links";
import { Divider } from "@/packages/zarnel_ui/divider";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { SearchBloc } from "../search/search_bloc";
import { SellerLoaded } from "../search/search_event";
import { EditInfoDialog } from "./edit_info_dialog";
import { FollowUserCubit } from "./follow_user_cubit";
import { UserInfoAndFollow } from "./user_info_and_follow";
import { UserInfoShimmer } from "./user_info_shimmer";
import { UserInformationContainer } from "./user_information_container";
import { UserPublicProfileCubit } from "./user_public_profile_cubit";

interface Props {
  seller: User;
  /** The seller is the signed-in person. */
  isMyProfile: boolean;
}

/** Introduces a seller above their listings. */
export function UserSearchDetailsContainer({ seller, isMyProfile }: Props) {
  return (
    <Provide all={[provide(UserPublicProfileCubit, () => new UserPublicProfileCubit(seller))]}>
      <Header seller={seller} isMyProfile={isMyProfile} />
    </Provide>
  );
}

function Header({ seller, isMyProfile }: Props) {
  const profile = useBloc(UserPublicProfileCubit);
  const { userProfile, isProfileLoadInProgress } = useBlocState(UserPublicProfileCubit);
  const messages = useBloc(GlobalMessagesBloc);
  const search = useBloc(SearchBloc);
  useBlocListener(UserPublicProfileCubit, (previous, { error, userProfile: loaded }) => {
    if (error && error !== previous.error) messages.add(new FailedMessage(error.failure.getError));
    if (loaded && !seller.name) search.add(new SellerLoaded(loaded));
  });

  useVisitorChange(() => void profile.getUserPublicProfile(seller.id));

  const edit = () => showZarnelDialog(() => <EditInfoDialog bio={userProfile?.bio} />);
  return (
    <View style={styles.header}>
      <UserCard user={userProfile ?? seller} />
      {userProfile && (
        <Provide all={[provide(FollowUserCubit, () => followOf(userProfile))]}>
          <UserInfoAndFollow user={userProfile} isMyProfile={isMyProfile} />
        </Provide>
      )}
      {!userProfile &&
        (isProfileLoadInProgress ? (
          <UserInfoShimmer />
        ) : (
          <TryAgain onTap={() => void profile.getUserPublicProfile(seller.id)} />
        ))}
      {shouldShowProfileBio(userProfile, isMyProfile) && (
        <>
          <Divider />
          <UserInformationContainer onEdit={isMyProfile ? edit : undefined} />
        </>
      )}
    </View>
  );
}

/** Who tries the listings again means the whole page. */
function TryAgain({ onTap }: { onTap: () => void }) {
  useBlocListener(SearchBloc, (previous, next) => {
    if (previous.hasLoadFailed && !next.hasLoadFailed) onTap();
  });
  return <TextLink text={t("retry")} onTap={onTap} />;
}

const followOf = ({ id, followers, isFollowed }: UserDetails) =>
  new FollowUserCubit(id, followers?.count ?? 0, followers?.countLabel ?? "", isFollowed);

const shouldShowProfileBio = (profile: UserDetails | undefined, isMyProfile: boolean) =>
  profile !== undefined && (isMyProfile || Boolean(profile.bio));

const styles = StyleSheet.create({
  header: { gap: 12, padding: 16, backgroundColor: zarnelColorsPalette.white },
});
