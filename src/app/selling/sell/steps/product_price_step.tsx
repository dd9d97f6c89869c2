import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { transformFormattedDoubleToDouble } from "@/core/data/models/number_formats";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { DropdownField } from "@/packages/zarnel_ui/inputs/dropdown_field";
import { PriceInputfield } from "@/packages/zarnel_ui/inputs/price_input_field";
import { priceInputFormatter } from "@/packages/zarnel_ui/inputs/price_input_formatter";
import { StepHeading } from "@/packages/zarnel_ui/stepper/step_heading";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SellStepperBloc } from "../sell_stepper_bloc";
import { SavePrice, SaveTransactionType } from "../sell_stepper_event";
import { RefusalText, StepColumn } from "./step_column";

/** What kind of price the item has, and how much it is. */
export function ProductPriceStep() {
  const bloc = useBloc(SellStepperBloc);
  const product = useBlocState(SellStepperBloc, (state) => state.product);
  const refusals = useBlocState(SellStepperBloc, (state) => state.refusals);
  const { transactionType: type, price = "", allowBid, productCategoryAttributes: form } = product;
  const options = (form?.priceTypes ?? []).map(({ label }) => ({ label, value: label }));
  const hasAmount = type?.allowAmount === true;
  const isClosedToOffers = type?.allowBids && type.requireBids === false && !allowBid;

  const faultOf = (text: string) =>
    hasAmount && !transformFormattedDoubleToDouble(text)
      ? t("required", { args: [t("price")] })
      : undefined;

  return (
    <StepColumn>
      <StepHeading text={t("price")} />
      <TextLink
        text={t("asking_price_hint.link")}
        alignment="flex-start"
        onTap={() => openArticle(Links.adPricePoint)}
      />
      <ZText type="bodyMedium">{t("asking_price_hint.desc")}</ZText>
      <StepHeading text={t("price_type_heading")} />
      <DropdownField
        name="price_type"
        label={t("price_type_heading")}
        options={options}
        selected={options.find(({ value }) => value === type?.label)}
        onChanged={({ value }) => bloc.add(new SaveTransactionType(value))}
        errorText={refusals.price_type}
      />
      <StepHeading text={t("name_price")} />
      <PriceInputfield
        key={type?.value ?? "default"}
        name="price"
        label={t("name_price")}
        initialText={type?.allowAmount === false ? "" : price}
        hintText={hasAmount ? t("euro") : "-"}
        inputFormatters={[priceInputFormatter]}
        isEnabled={type?.allowAmount !== false}
        validator={faultOf}
        onChange={(text) => bloc.add(new SavePrice(text))}
        errorText={refusals.price}
      />
      <ZText type="bodySmall">{t("price_amount_hint")}</ZText>
      <RefusalText message={refusals.bids} />
      {isClosedToOffers && <ZarnelCard.warning text={t("disable_bids_dialog_info")} />}
    </StepColumn>
  );
}
