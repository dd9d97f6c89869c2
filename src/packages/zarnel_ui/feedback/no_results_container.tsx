import { StyleSheet, View } from "react-native";
import { ZarnelActionButton } from "../buttons/zarnel_action_button";
import { ZCard } from "../cards/z_card";
import { grey, primary } from "../tokens/colors";
import { ZText } from "../z_text";

interface NoResultsAction {
  text: string;
  actionLabel: string;
  actionIcon: number;
  isLoading?: boolean;
  onPressed: () => void;
  backgroundColor?: string;
  textColor?: string;
}

interface NoResultsContainerProps {
  text: string;
  /** What the user can do about it. */
  action?: NoResultsAction;
}

export function NoResultsContainer({ text, action }: NoResultsContainerProps) {
  return (
    <View style={styles.container}>
      <ZText style={styles.text}>{text}</ZText>
      {action && <NoResultsActionCard {...action} />}
    </View>
  );
}

export function NoResultsActionCard({
  text,
  actionLabel,
  actionIcon,
  isLoading,
  onPressed,
  backgroundColor = primary[100],
  textColor = grey.main,
}: NoResultsAction) {
  return (
    <ZCard elevation={0} color={backgroundColor} style={styles.card}>
      <ZText style={[styles.text, { color: textColor }]}>{text}</ZText>
      <ZarnelActionButton
        label={actionLabel}
        icon={actionIcon}
        isLoading={isLoading}
        isSmall
        isCompact
        onPress={onPressed}
      />
    </ZCard>
  );
}

const styles = StyleSheet.create({
  container: { gap: 20, paddingHorizontal: 12, alignSelf: "stretch" },
  text: { textAlign: "center" },
  card: { gap: 16, padding: 12 },
});
