import { StyleSheet, View } from "react-native";
import { AuthenticationBloc } from "@/app/common/blocs/authentication_bloc";
import { LoggedOut } from "@/app/common/blocs/authentication_event";
import { AuthenticationAuthenticated } from "@/app/common/blocs/authentication_state";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import type { UserBlockedException } from "@/packages/zarnel_api/api_exception";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

const isSignedIn = (state: unknown) => state instanceof AuthenticationAuthenticated;

export function BlockedPage({ exception }: { exception: UserBlockedException }) {
  const authentication = useBloc(AuthenticationBloc);
  const hasSession = useBlocState(AuthenticationBloc, isSignedIn);
  return (
    <View style={styles.page}>
      <ZText type="titleMedium">{t("account_is_blocked")}</ZText>
      <ZText>{t(exception.message)}</ZText>
      {hasSession && (
        <ZText role="link" onPress={() => authentication.add(new LoggedOut())}>
          {t("logout")}
        </ZText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: 16,
    padding: 24,
    backgroundColor: zarnelColorsPalette.white,
  },
});
