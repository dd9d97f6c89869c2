import { StyleSheet, View } from "react-native";
import type { BankAccount } from "@/core/data/models/withdrawals";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { CardDeleteButton } from "../card_delete_button";

interface BankAccountTileProps {
  account: BankAccount;
  onDelete?: () => void;
  onTap?: () => void;
}

export function BankAccountTile({ account, onDelete, onTap }: BankAccountTileProps) {
  const content = (
    <>
      <BankAccountNumbers account={account} />
      {onDelete && <CardDeleteButton name={account.iban} onTap={onDelete} />}
    </>
  );
  if (!onTap) return <View style={styles.tile}>{content}</View>;
  return (
    <Tappable onPress={onTap} style={styles.tile}>
      {content}
    </Tappable>
  );
}

/** People recognise a bank account by these. */
export function BankAccountNumbers({ account: { bic, iban } }: { account: BankAccount }) {
  return (
    <View style={styles.account}>
      <ZIcon icon={icons.bank} size={18} color={primary.main} />
      <View style={styles.numbers}>
        <ZText style={styles.number}>{`BIC: ${bic}`}</ZText>
        <ZText style={styles.number}>{`IBAN: ${iban}`}</ZText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { flexDirection: "row", gap: 12, padding: 16 },
  account: { flex: 1, flexDirection: "row", alignItems: "center", gap: 12 },
  numbers: { flex: 1, gap: 4 },
  number: { color: grey[800] },
});
