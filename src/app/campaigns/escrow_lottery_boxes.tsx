import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import {
  AppConfigurationBloc,
  type AppConfigurationState,
} from "@/app/configuration/app_configuration_bloc";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { underlined } from "@/packages/zarnel_ui/buttons/text_links";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { linearGradients } from "@/packages/zarnel_ui/tokens/gradients";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { showEscrowLottery } from "./show_escrow_lottery";

export const EscrowLotteryMessageTile = () => (
  <EscrowLotteryBox
    text={t("escrow_lottery_message_tile.desc")}
    link={t("escrow_lottery_message_tile.link")}
    borderRadius={12}
  />
);

export const EscrowLotteryVIPCard = () => (
  <EscrowLotteryBox
    text={t("escrow_lottery_vip_card.desc")}
    link={t("escrow_lottery_vip_card.link")}
    borderRadius={4}
  />
);

interface BoxProps {
  text: string;
  link: string;
  borderRadius: number;
}

const hasLottery = (state: AppConfigurationState) =>
  state.campaignOf("escrow_lottery") !== undefined;

function EscrowLotteryBox({ text, link, borderRadius }: BoxProps) {
  if (!useBlocState(AppConfigurationBloc, hasLottery)) return null;
  return (
    <Tappable
      onPress={() => void showEscrowLottery()}
      style={[styles.box, linearGradients.orangePink, { borderRadius }]}
    >
      <ZPicture path="assets/images/lottery/money_sack.svg" width={64} />
      <ZText style={styles.text}>
        {text} <ZText style={styles.link}>{link}</ZText>
      </ZText>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: "row", alignItems: "center", gap: 12, padding: 12 },
  text: { flex: 1 },
  link: { ...underlined, fontWeight: "700" },
});
