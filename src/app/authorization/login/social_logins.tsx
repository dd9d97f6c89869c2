import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { Divider } from "@/packages/zarnel_ui/divider";
import { ImageAssets } from "@/packages/zarnel_ui/image_assets";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { material, shadow } from "@/packages/zarnel_ui/tokens/material";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import {
  type LoginEvent,
  LoginWithFacebook,
  LoginWithGoogle,
  LoginWithMicrosoft,
} from "./login_bloc";

interface Props {
  isDisabled: boolean;
  onLogin: (event: LoginEvent) => void;
}

export function SocialLogins({ isDisabled, onLogin }: Props) {
  const box = (icon: string, name: string, color: string, event: LoginEvent) => (
    <SocialMediaBox {...{ icon, name, color, isDisabled }} onPress={() => onLogin(event)} />
  );
  return (
    <View style={styles.block}>
      <ZText type="titleMedium">{t("login_with")}</ZText>
      <View style={styles.row}>
        {box("facebook", "Facebook", "#1877F2", new LoginWithFacebook())}
        {box("google", "Google", "#DB4437", new LoginWithGoogle())}
        {box("windows", "Microsoft", "#0078D4", new LoginWithMicrosoft())}
      </View>
      <View style={styles.or}>
        <Divider style={styles.line} />
        <ZText>{t("or")}</ZText>
        <Divider style={styles.line} />
      </View>
    </View>
  );
}

interface BoxProps {
  icon: string;
  name: string;
  color: string;
  isDisabled: boolean;
  onPress: () => void;
}

function SocialMediaBox({ icon, name, color, isDisabled, onPress }: BoxProps) {
  return (
    <Tappable
      label={`${t("login_with")} ${name}`}
      disabled={isDisabled}
      onPress={onPress}
      style={[styles.box, { backgroundColor: color }]}
    >
      <ZPicture path={ImageAssets.getSocialMedia(icon)} width={30} height={30} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: "center", gap: 20 },
  row: { flexDirection: "row", gap: 16 },
  box: {
    width: 54,
    height: 54,
    borderRadius: 4,
    alignItems: "center",
    justifyContent: "center",
    ...shadow(material.card.elevation),
  },
  or: { flexDirection: "row", alignItems: "center", alignSelf: "stretch", gap: 16 },
  line: { flex: 1 },
});
