import { StyleSheet, View } from "react-native";
import { DateTimeHelper, formatResponseRate } from "@/app/common/date_time_helper";
import { confirm } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { SuperSellerUserBanner } from "@/app/people/super_seller_user_banner";
import { useIfSignedIn } from "@/app/session/use_if_signed_in";
import type { UserDetails } from "@/core/data/models/user";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { FollowButton } from "./follow_button";
import { FollowUserCubit } from "./follow_user_cubit";

interface Props {
  user: UserDetails;
  isMyProfile: boolean;
}

export function UserInfoAndFollow({ user, isMyProfile }: Props) {
  const { createdAt, avgResponseTime, responseRate, responseRatePercentage } = user;
  return (
    <>
      {user.superSeller && (
        <>
          <Divider />
          <SuperSellerUserBanner />
        </>
      )}
      <Divider />
      <View style={styles.statistics}>
        {createdAt && (
          <Statistic
            icon={icons.calendar}
            start={t("member_since", { args: [DateTimeHelper.membershipTime(createdAt)] })}
          />
        )}
        {avgResponseTime !== undefined && (
          <Statistic
            icon={icons.clock}
            start={t("usually_responds_in")}
            value={formatResponseRate(avgResponseTime)}
          />
        )}
        {responseRate !== undefined && (
          <Statistic
            icon={icons.chat}
            start={t("percentage_responded_start")}
            value={`${responseRatePercentage}%`}
            end={t("percentage_responded_end")}
          />
        )}
      </View>
      <Follow user={user} isMyProfile={isMyProfile} />
    </>
  );
}

interface StatisticProps {
  icon: number;
  start: string;
  value?: string;
  end?: string;
}

function Statistic({ icon, start, value, end }: StatisticProps) {
  return (
    <View style={styles.statistic}>
      <ZIcon icon={icon} size={16} color={primary.main} />
      <ZText style={styles.text}>
        {start}
        {value && <ZText style={styles.value}> {value}</ZText>}
        {end && ` ${end}`}
      </ZText>
    </View>
  );
}

function Follow({ user, isMyProfile }: Props) {
  const ifSignedIn = useIfSignedIn();
  const follow = useBloc(FollowUserCubit);
  const state = useBlocState(FollowUserCubit);
  useBlocListener(FollowUserCubit, (_, { error }) => {
    if (error) tellFailure(error);
  });

  const press = () => {
    if (state.isFollowing) confirmUnfollow(user.name, () => follow.unfollowUser());
    else ifSignedIn(() => follow.followUser());
  };
  return (
    <View style={styles.follow}>
      <FollowButton
        isFollowing={state.isFollowing}
        isLoading={state.isFollowLoadInProgress}
        onPress={isMyProfile ? undefined : press}
      />
      {state.followersCount > 0 && (
        <ZText type="bodySmall" style={styles.followers}>
          {state.followersIndication}
        </ZText>
      )}
    </View>
  );
}

const confirmUnfollow = (name: string, onConfirm: () => void) =>
  confirm(
    {
      title: t("unfollow_user_dialog.title", { args: [name] }),
      content: t("unfollow_user_dialog.body"),
      confirmLabel: t("unfollow_user_dialog.cta.main"),
      cancelLabel: t("unfollow_user_dialog.cta.secondary"),
    },
    onConfirm,
  );

const styles = StyleSheet.create({
  statistics: { gap: 8 },
  statistic: { flexDirection: "row", alignItems: "center", gap: 10 },
  text: { flexShrink: 1 },
  value: { fontWeight: "700" },
  follow: { gap: 6 },
  followers: { textAlign: "center" },
});
