import { ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { mainTheme } from "@/packages/zarnel_ui/tokens/theme";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { AccountSettings } from "./account_settings";
import { UserDetails } from "./profile/user_details";
import { SecurityDetails } from "./security_details";
import { SuperSellerDetails } from "./super_seller_details";
import { useLastUser } from "./use_last_user";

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
