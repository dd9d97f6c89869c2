import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { TwoFactorAuthenticationSetup } from "@/app/second_factor/two_factor_authentication_setup";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshUser } from "@/app/session/authentication_event";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { useBloc } from "@/packages/bloc/provide";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { CardSection } from "@/packages/zarnel_ui/cards/card_section";
import { EditIconButton } from "@/packages/zarnel_ui/controls/edit_icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { grey, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function SecurityDetails({ user }: { user: AuthenticatedUser }) {
  return (
    <CardSection title={t("security.card_title")}>
      <View style={styles.body}>
        <View style={styles.email}>
          <CustomTextFormField
            caption="Email"
            value={user.email ?? ""}
            isEnabled={false}
            isReadOnly
          />
          <ZText type="bodySmall" style={styles.promise}>
            {t("no_email_sharing")}
          </ZText>
        </View>
        <View style={styles.password}>
          <View style={styles.passwordField}>
            <CustomTextFormField caption={t("password")} value="••••••••" isEnabled={false} />
          </View>
          <EditIconButton
            label={t("change_password")}
            isDisabled={!user.hasPassword}
            onTap={() => push("/update_password")}
            style={styles.edit}
          />
        </View>
        <EnableTwoFactorAuth isSetUp={user.isTwoFactorAuthSetup} />
      </View>
    </CardSection>
  );
}

function EnableTwoFactorAuth({ isSetUp }: { isSetUp: boolean }) {
  const session = useBloc(AuthenticationBloc);
  const [wasSetUpHere, setWasSetUpHere] = useState(false);

  const setUp = async () => {
    if (await TwoFactorAuthenticationSetup.show()) setWasSetUpHere(true);
    session.add(new RefreshUser()); // it may have been set up elsewhere before
  };

  return (
    <View style={styles.twoFactor}>
      <ZText type="titleSmall" style={styles.bold}>
        {t("security.title")}
      </ZText>
      <ZText>
        {`${t("security.body")} `}
        <LinkTextSpan
          text={t("learn_more")}
          style={styles.link}
          onTap={() => openArticle(Links.twoFactorAuth)}
        />
      </ZText>
      {isSetUp || wasSetUpHere ? (
        <View style={styles.status}>
          <ZIcon icon={icons.checkCircle} size={20} color={zarnelColorsPalette.success} />
          <ZText style={[styles.bold, styles.statusText]}>{t("security.2fa_status")}</ZText>
        </View>
      ) : (
        <ZarnelActionButton label={t("security.enabled_2fa")} onPress={setUp} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 16, padding: 16 },
  email: { gap: 6 },
  promise: { color: grey[500] },
  password: { flexDirection: "row", alignItems: "flex-end", gap: 12 },
  passwordField: { flex: 1 },
  edit: { alignSelf: "flex-end", marginBottom: 4 },
  twoFactor: { gap: 12 },
  bold: { fontWeight: "700" },
  link: { fontWeight: "600" },
  status: { flexDirection: "row", alignItems: "center", gap: 8 },
  statusText: { flexShrink: 1 },
});
