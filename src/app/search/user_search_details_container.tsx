import { SellerProfileView } from "@/app/seller_profile/seller_profile_view";
import { UserPublicProfileCubit } from "@/app/seller_profile/user_public_profile_cubit";
import type { User } from "@/core/data/models/user";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { SearchBloc } from "./search_bloc";
import { SellerLoaded } from "./search_event";

interface Props {
  seller: User;
  isMyProfile: boolean;
}

export function UserSearchDetailsContainer({ seller, isMyProfile }: Props) {
  return (
    <Provide all={[provide(UserPublicProfileCubit, () => new UserPublicProfileCubit(seller))]}>
      <Header seller={seller} isMyProfile={isMyProfile} />
    </Provide>
  );
}

function Header({ seller, isMyProfile }: Props) {
  const profile = useBloc(UserPublicProfileCubit);
  const search = useBloc(SearchBloc);
  useBlocListener(profile, (_, { userProfile }) => {
    if (userProfile && !seller.name) search.add(new SellerLoaded(userProfile));
  });
  // Whoever tries the listings again means the whole page.
  useBlocListener(search, (previous, next) => {
    const { userProfile, isProfileLoadInProgress } = profile.state;
    const hasFailed = !userProfile && !isProfileLoadInProgress;
    if (hasFailed && previous.hasLoadFailed && !next.hasLoadFailed) {
      void profile.getUserPublicProfile(seller.id);
    }
  });
  return <SellerProfileView seller={seller} isMyProfile={isMyProfile} />;
}
