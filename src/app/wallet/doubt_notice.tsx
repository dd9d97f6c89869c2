import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import type { Doubt } from "./transfer";

/** Stands above the button that sent the money for as long as nobody knows whether it has gone. */
export const DoubtNotice = ({ doubt }: { doubt: Doubt | undefined }) =>
  doubt && <ZarnelCard.warning key={doubt} role="alert" text={t(doubt)} style={styles.notice} />;

const styles = StyleSheet.create({ notice: { margin: 16 } });
