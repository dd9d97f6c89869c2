import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { mainTheme } from "@/packages/zarnel_ui/tokens/theme";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { AccountSettings } from "./account_settings";
import { UserDetails } from "./profile/user_details";
import { SecurityDetails } from "./security_details";
import { SuperSellerDetails } from "./super_seller_details";

export function UserAccount() {
  const user = useLastUser();
  return (
    <View style={styles.page}>
      <ZAppBar title={t("profile")} />
      {user && (
        <ScrollView
          key={user.id}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.content}
        >
          <AccountWarning user={user} />
          <UserDetails user={user} />
          <SecurityDetails user={user} />
          <SuperSellerDetails isSuperSeller={user.superSeller} />
          <AccountSettings user={user} />
        </ScrollView>
      )}
    </View>
  );
}

/** Whoever is signed out while the page is open finds it as it was; somebody else gets a new one. */
function useLastUser(): AuthenticatedUser | undefined {
  const user = useBlocState(AuthenticationBloc, (state) => state).user;
  const [lastUser, setLastUser] = useState(user);
  if (user && user !== lastUser) setLastUser(user);
  return user ?? lastUser;
}

function AccountWarning({ user: { email, confirmed } }: { user: AuthenticatedUser }) {
  if (email && confirmed) return null;
  const text = t(email ? "activation_email_sent" : "not_active_account");
  return <ZarnelCard.warning text={text} style={styles.warning} />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: mainTheme.scaffoldBackgroundColor },
  content: { gap: 16, paddingBottom: 24 },
  warning: { margin: 16, marginBottom: 0 },
});
