import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { PrimaryButton } from "../buttons/primary_button";
import { Sample } from "../gallery/sample";
import { icons } from "../icons";
import { ScreenWrapperWithBottomActionButton } from "../screen_wrapper_with_bottom_action_button";
import { ZIcon } from "../z_icon";
import { ZText } from "../z_text";
import { AutoValidateAfterError } from "./auto_validate_after_error";
import { cardNumberInputFormatter, expiryFormatters } from "./card_formatters";
import { ZarnelCheckboxTile, ZCheckboxListTile } from "./checkbox_tiles";
import { CustomTextFormField } from "./custom_text_form_field";
import { DateField } from "./date_field";
import { DropdownField } from "./dropdown_field";
import { digitsOnly, lengthLimit } from "./edit_value";
import { RadioGroup } from "./field_group";
import { Form, useForm } from "./form";
import { IconInputField } from "./icon_input_field";
import { IncrementDecrementWidget } from "./increment_decrement_widget";
import { PriceInputfield } from "./price_input_field";
import { priceInputFormatter } from "./price_input_formatter";
import { RadioButton } from "./radio_button";
import { ScrollingForm } from "./scrolling_form";
import { ZRatingBar } from "./z_rating_bar";
import { ZSwitch } from "./z_switch";

const long = "Διεύθυνση παράδοσης για τον παραλήπτη, όπως αναγράφεται στον λογαριασμό";
const longer =
  "Потвърждавам, че данните са верни и че съм прочел условията за ползване на услугата";

const required = (text: string) => (text.trim() ? undefined : "Please fill this in");

export function InputsGallery() {
  return (
    <>
      <TextFields />
      <Prices />
      <Cards />
      <Dropdowns />
      <Dates />
      <FormSample />
      <LongFormSample />
      <Choices />
    </>
  );
}

function TextFields() {
  const [text, setText] = useState("Kept by its owner");
  return (
    <>
      <Sample name="CustomTextFormField">
        <CustomTextFormField caption="Name" hintText="As in your passport" autofillHints="name" />
        <CustomTextFormField label="Without a caption" initialValue="Without a caption" />
        <CustomTextFormField caption="Owned" value={text} onChange={setText} />
        <FieldOfLateOwner />
        <CustomTextFormField caption="Disabled" initialValue="Can't be changed" isEnabled={false} />
        <CustomTextFormField caption="With an error" initialValue="abc" errorText="Not a number" />
        <CustomTextFormField
          caption={long}
          hintText={long}
          errorText={`${longer}. ${longer}. ${longer}.`}
        />
        <CustomTextFormField caption="Weight" suffixText="kg" keyboardType="decimal-pad" />
        <CustomTextFormField
          caption="Details"
          hintText="Grows from three to six lines"
          minLines={3}
          maxLines={6}
          maxLength={200}
        />
      </Sample>
      <Sample name="IconInputField">
        <IconInputField
          caption="E-mail"
          prefixIcon={icons.email}
          keyboardType="email-address"
          autofillHints="email"
        />
        <IconInputField
          caption="Tracking number"
          initialValue="GR 1234 5678"
          suffix={<ZIcon icon={icons.copy} size={16} color="white" />}
        />
        <IconInputField
          caption="Looks disabled"
          prefixIcon={icons.lock}
          initialValue="Locked"
          looksDisabled
          isEnabled={false}
        />
      </Sample>
    </>
  );
}

function FieldOfLateOwner() {
  const [text, setText] = useState("");
  const answerLate = (next: string) => void setTimeout(() => setText(next), 100);
  return (
    <>
      <CustomTextFormField caption="Kept by a late owner" value={text} onChange={answerLate} />
      <ZText>{`The owner has: ${text}`}</ZText>
      <PrimaryButton.outlined label="Empty it" isPadded onPress={() => setText("")} />
    </>
  );
}

function Prices() {
  const form = useForm();
  return (
    <Sample name="PriceInputfield">
      <PriceInputfield caption="Price" hintText="0,00" inputFormatters={[priceInputFormatter]} />
      <Form form={form}>
        <AutoValidateAfterError>
          {(report, { autoValidate }) => (
            <PriceInputfield
              caption="Your offer"
              initialText="12"
              autoValidate={autoValidate}
              inputFormatters={[priceInputFormatter]}
              validator={(text) => {
                const error = text ? undefined : "Enter an amount";
                report({ hasErrors: error !== undefined });
                return error;
              }}
            />
          )}
        </AutoValidateAfterError>
        <PrimaryButton.filled label="Check the offer" onPress={() => form.validate()} />
      </Form>
      <PriceInputfield
        caption="Fixed price"
        initialText="1.250,00"
        autoValidate
        isEnabled={false}
      />
    </Sample>
  );
}

function Cards() {
  return (
    <Sample name="Card formatters">
      <CustomTextFormField
        caption="Card number"
        keyboardType="number-pad"
        autofillHints="cc-number"
        inputFormatters={[digitsOnly, lengthLimit(16), cardNumberInputFormatter]}
      />
      <CustomTextFormField
        caption="Expires"
        hintText="MM/YY"
        keyboardType="number-pad"
        autofillHints="cc-exp"
        inputFormatters={expiryFormatters}
      />
    </Sample>
  );
}

const colours = ["Red", "Green", "Blue", longer].map((label) => ({ label, value: label }));
const many = Array.from({ length: 30 }, (_, i) => ({ label: `Size ${i + 1}`, value: i + 1 }));

function Dropdowns() {
  const [colour, setColour] = useState<(typeof colours)[number]>();
  const [size, setSize] = useState(many[19]);
  return (
    <Sample name="DropdownField">
      <DropdownField
        caption="Colour"
        placeholder={{ label: "Choose a colour", value: "" }}
        selected={colour}
        options={colours}
        onChanged={setColour}
      />
      <DropdownField
        caption="Size"
        placeholder={{ label: "Choose a size", value: 0 }}
        selected={size}
        options={many}
        onChanged={setSize}
      />
      <DropdownField
        caption="With an error"
        placeholder={{ label: "Choose a colour", value: "" }}
        options={colours}
        errorText="Please choose"
        onChanged={setColour}
      />
    </Sample>
  );
}

function Dates() {
  const [day, setDay] = useState<Date>();
  const [birthday, setBirthday] = useState<Date>();
  return (
    <Sample name="DateField">
      <DateField
        caption="Day"
        hintText="DD/MM"
        pattern="dd/MM"
        value={day}
        firstDate={new Date(2026, 4, 20)}
        lastDate={new Date(2026, 6, 10)}
        onChanged={setDay}
      />
      <DateField
        caption="Date of birth"
        value={birthday}
        firstDate={new Date(1876, 0, 1)}
        lastDate={new Date(2008, 5, 1)}
        initialDate={new Date(2002, 5, 1)}
        beginsWithYear
        onChanged={setBirthday}
      />
      <DateField
        caption="Fixed date"
        value={new Date(2026, 4, 20)}
        firstDate={new Date(2026, 0, 1)}
        lastDate={new Date(2026, 11, 31)}
      />
    </Sample>
  );
}

function FormSample() {
  const form = useForm();
  const [isCompany, setIsCompany] = useState(false);
  const [outcome, setOutcome] = useState("");
  const refuse = () => {
    const isShown = form.showErrors({ first_name: "required", planet: "required" });
    setOutcome(isShown ? "The server refused a field" : "The server refused something else");
  };
  return (
    <Sample name="Form">
      <Form form={form}>
        <ZarnelCheckboxTile title="For a company" value={isCompany} onChanged={setIsCompany} />
        {isCompany && <CustomTextFormField caption="Company" validator={required} />}
        <CustomTextFormField
          name="first_name"
          caption="First name"
          validator={required}
          textInputAction="next"
        />
        <CustomTextFormField caption="Town" validator={required} />
        <PrimaryButton.filled
          label="Check the form"
          onPress={() => setOutcome(form.validate() ? "All is fine" : "Something is missing")}
        />
        <PrimaryButton.outlined label="Let the server refuse it" onPress={refuse} />
        <ZText aria-live="polite">{outcome}</ZText>
      </Form>
    </Sample>
  );
}

function LongFormSample() {
  const form = useForm();
  return (
    <Sample name="ScrollingForm">
      <View style={styles.page}>
        <ScreenWrapperWithBottomActionButton label="Send it" onPress={() => form.validate()}>
          <ScrollingForm form={form}>
            <CustomTextFormField caption="Street" validator={required} />
            <CustomTextFormField caption="Postal code" />
            <CustomTextFormField caption="Floor" />
            <CustomTextFormField caption="Notes" minLines={8} maxLines="unlimited" />
          </ScrollingForm>
        </ScreenWrapperWithBottomActionButton>
      </View>
    </Sample>
  );
}

function Choices() {
  const [paper, setPaper] = useState("passport");
  const [isTicked, setIsTicked] = useState(false);
  const [rating, setRating] = useState(0);
  const [index, setIndex] = useState(0);
  const amounts = ["1 €", "2 €", "5 €"];
  return (
    <>
      <Sample name="RadioButton">
        <RadioGroup label="Paper" style={styles.row}>
          <RadioButton value="id" groupValue={paper} onChanged={setPaper} label="Identity card" />
          <RadioButton
            value="passport"
            groupValue={paper}
            onChanged={setPaper}
            label="Διαβατήριο / Δίπλωμα οδήγησης"
          />
        </RadioGroup>
      </Sample>
      <Sample name="Checkbox tiles">
        <ZarnelCheckboxTile title="I agree" value={isTicked} onChanged={setIsTicked} />
        <ZarnelCheckboxTile title={longer} value={!isTicked} onChanged={(on) => setIsTicked(!on)} />
        <ZCheckboxListTile
          title={<ZText type="titleSmall">Any title</ZText>}
          value={isTicked}
          isDense
          contentPadding={{ paddingHorizontal: 0 }}
          onChanged={setIsTicked}
        />
      </Sample>
      <Sample name="ZSwitch">
        <ZSwitch label="Holiday mode" value={isTicked} onChanged={setIsTicked}>
          <ZText>Holiday mode</ZText>
        </ZSwitch>
        <ZSwitch label="Always on" value>
          <ZText>Always on</ZText>
        </ZSwitch>
      </Sample>
      <Sample name="ZRatingBar">
        <ZRatingBar.large rating={rating} onRatingUpdate={setRating} />
        <ZRatingBar.medium rating={rating} />
      </Sample>
      <Sample name="IncrementDecrementWidget">
        <IncrementDecrementWidget
          options={amounts}
          currentIndex={index}
          label={amounts[index] ?? ""}
          onChanged={setIndex}
        />
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({
  page: { height: 320 },
  row: { flexDirection: "row", flexWrap: "wrap" },
});
