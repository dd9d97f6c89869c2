import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { CardDetails } from "@/core/data/models/payment_method";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { icons } from "@/packages/zarnel_ui/icons";
import { grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { CardDeleteButton } from "../card_delete_button";
import { SavedItems } from "../saved/saved_items";
import { CardDetailsCubit } from "./card_details_cubit";

/** Cards are saved while paying. */
export function CardsBody() {
  return (
    <Provide all={[provide(CardDetailsCubit, () => new CardDetailsCubit())]}>
      <Cards />
    </Provide>
  );
}

function Cards() {
  return (
    <SavedItems
      cubit={useBloc(CardDetailsCubit)}
      kind="card"
      renderItem={(card, remove) => <CreditCardTile card={card} onDelete={remove} />}
    />
  );
}

function CreditCardTile({ card, onDelete }: { card: CardDetails; onDelete: () => void }) {
  return (
    <View style={styles.tile}>
      <View style={styles.card}>
        <ZIcon icon={icons.creditCard} size={14} color={primary.main} style={styles.icon} />
        <View style={styles.texts}>
          <ZText type="labelLarge" style={styles.type}>
            {card.cardType}
          </ZText>
          <ZText style={styles.alias}>{card.alias}</ZText>
        </View>
        <CardDeleteButton name={card.alias} onTap={onDelete} />
      </View>
      <ZText type="labelSmall" style={styles.expiration}>
        {`${t("expiration_date")}: ${card.expirationDate}`}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { gap: 6, padding: 16 },
  card: { flexDirection: "row", gap: 12 },
  icon: { marginTop: 2 },
  texts: { flex: 1, gap: 6 },
  type: { color: grey[800], fontWeight: "700" },
  alias: { color: grey[800] },
  expiration: { alignSelf: "flex-end", color: grey[700] },
});
