import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { UserCard } from "@/app/people/user_card";
import { useVisitorChange } from "@/app/session/visitor";
import type { User, UserDetails } from "@/core/data/models/user";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { Divider } from "@/packages/zarnel_ui/divider";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { EditInfoDialog } from "./edit_info_dialog";
import { FollowUserCubit } from "./follow_user_cubit";
import { UserInfoAndFollow } from "./user_info_and_follow";
import { UserInfoShimmer } from "./user_info_shimmer";
import { UserInformationContainer } from "./user_information_container";
import { UserPublicProfileCubit } from "./user_public_profile_cubit";

interface Props {
  /** The seller as far as known, until the profile has come. */
  seller: User;
  isMyProfile: boolean;
}

export function SellerProfileView({ seller, isMyProfile }: Props) {
  const profile = useBloc(UserPublicProfileCubit);
  const { userProfile, isProfileLoadInProgress } = useBlocState(profile);
  useBlocListener(profile, (_, { error }) => {
    if (error) tellFailure(error);
  });

  const load = () => void profile.getUserPublicProfile(seller.id);
  useVisitorChange(load);

  const edit = () => showZarnelDialog(() => <EditInfoDialog bio={userProfile?.bio} />);
  const known = userProfile ?? seller;
  return (
    <View style={styles.header}>
      {known.name !== "" && <UserCard user={known} />}
      {userProfile && (
        <Provide all={[provide(FollowUserCubit, () => followOf(userProfile))]}>
          <UserInfoAndFollow user={userProfile} isMyProfile={isMyProfile} />
        </Provide>
      )}
      {!userProfile &&
        (isProfileLoadInProgress ? (
          <UserInfoShimmer />
        ) : (
          <TextLink text={t("retry")} onTap={load} />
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

const followOf = ({ id, followers, isFollowed }: UserDetails) =>
  new FollowUserCubit(id, followers?.count ?? 0, followers?.countLabel ?? "", isFollowed);

const shouldShowProfileBio = (profile: UserDetails | undefined, isMyProfile: boolean) =>
  profile !== undefined && (isMyProfile || Boolean(profile.bio));

const styles = StyleSheet.create({
  header: { gap: 12, padding: 16, backgroundColor: zarnelColorsPalette.white },
});
