import { type ReactNode, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { useFormField } from "@/packages/zarnel_ui/inputs/form";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { useTiedError } from "@/packages/zarnel_ui/inputs/use_tied_error";
import { useScroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { StepHeading } from "@/packages/zarnel_ui/stepper/step_heading";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { shadow } from "@/packages/zarnel_ui/tokens/material";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { EscrowMethodOption } from "../../delivery";
import { SellStepperBloc } from "../../sell_stepper_bloc";
import { SaveEscrowMethodOption } from "../../sell_stepper_event";
import { RefusalText } from "../step_column";
import { CourierMethods } from "./courier_methods";

/** By courier or from hand to hand: both with protected payment. */
export function EnableEscrowSection() {
  const bloc = useBloc(SellStepperBloc);
  const choice = useBlocState(SellStepperBloc, (state) => state.escrowMethodOption);
  const canMail = useBlocState(SellStepperBloc, ({ product }) => product.category?.allowMail);
  const refusal = useBlocState(SellStepperBloc, ({ refusals }) => refusals.shipments);
  const view = useRef<View>(null);
  const field = useFormField({
    name: "shipments",
    value: choice,
    validator: (option) =>
      option === EscrowMethodOption.none ? t("select_delivery_method_required") : undefined,
    view: () => view.current,
  });
  const error = field.error ?? refusal;
  const tied = useTiedError(error);
  const choose = (option: EscrowMethodOption) => {
    field.changed();
    bloc.add(new SaveEscrowMethodOption(option));
  };
  return (
    <RadioGroup
      {...tied.field}
      ref={view}
      label={t("where_do_you_want_to_sell")}
      style={styles.section}
    >
      <StepHeading text={t("where_do_you_want_to_sell")} />
      <RefusalText {...tied.text} message={error} />
      <MethodCard
        value={EscrowMethodOption.everywhere}
        choice={choice}
        onChosen={canMail ? choose : undefined}
        title={t("ship_everywhere")}
        subtitle={t("ship_everywhere_subtitle")}
      >
        <ZText type="bodyMedium">{t("earn_buyer_trust_explanation")}</ZText>
        <LearnMore article={Links.iAmSellerShipmentEscrow} />
        <CourierMethods />
      </MethodCard>
      <MethodCard
        value={EscrowMethodOption.inYourArea}
        choice={choice}
        onChosen={choose}
        title={t("in_my_area")}
        subtitle={t("in_my_area_subtitle")}
      >
        <ZText type="labelLarge">{t("safe_pre_payments")}</ZText>
        <ZText type="bodyMedium">{t("safe_pre_payments_explanation")}</ZText>
        <LearnMore article={Links.iAmSellerMipEscrow} />
        <ZText type="labelLarge">{t("meet_in_home_or_public_space")}</ZText>
        <ZText type="bodyMedium">{t("meet_in_home_or_public_space_explanation")}</ZText>
      </MethodCard>
    </RadioGroup>
  );
}

interface MethodCardProps {
  value: EscrowMethodOption;
  choice: EscrowMethodOption;
  /** Without it the card can't be chosen. */
  onChosen: ((value: EscrowMethodOption) => void) | undefined;
  title: string;
  subtitle: string;
  /** What to know and to say once it is chosen. */
  children: ReactNode;
}

function MethodCard({ value, choice, onChosen, title, subtitle, children }: MethodCardProps) {
  const scroll = useScroll();
  const view = useRef<View>(null);
  const isChosen = value === choice;
  const choose =
    onChosen &&
    (() => {
      onChosen(value);
      requestAnimationFrame(() => scroll.bringIntoView(view.current, "near"));
    });
  return (
    <View
      ref={view}
      style={[styles.card, isChosen && styles.chosen, !onChosen && styles.unavailable]}
    >
      <RadioButton
        value={value}
        groupValue={choice}
        onChanged={choose}
        label={
          <>
            <ZText type="titleSmall">{title}</ZText>
            <ZText type="bodySmall">{subtitle}</ZText>
          </>
        }
      />
      {isChosen && <View style={styles.explanation}>{children}</View>}
    </View>
  );
}

const LearnMore = ({ article }: { article: (supportMainPage: string) => string }) => (
  <TextLink
    text={t("learn_more")}
    alignment="flex-start"
    style={styles.link}
    onTap={() => openArticle(article)}
  />
);

const styles = StyleSheet.create({
  section: { gap: 12 },
  card: {
    paddingVertical: 8,
    backgroundColor: colors.white,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: 4,
  },
  chosen: { ...shadow(4, primary[200]), borderWidth: 1.5, borderColor: primary.main },
  unavailable: { opacity: 0.5, pointerEvents: "none" },
  explanation: { gap: 8, paddingHorizontal: 16, paddingVertical: 8 },
  link: { fontWeight: "600" },
});
