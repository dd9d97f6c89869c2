import { useState } from "react";
import { ZPhoneField } from "@/app/common/inputs/z_phone_field";
import { ZPinCodeTextField } from "@/app/common/inputs/z_pin_code_text_field";
import { CourierDropdown } from "@/app/delivery/courier_dropdown";
import { Courier } from "@/core/data/models/courier";
import { internationalForm } from "@/packages/phone_number/numbering_plans";
import { PhoneNumber } from "@/packages/phone_number/phone_number";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";
import { ZText } from "@/packages/zarnel_ui/z_text";

const couriers = [
  ["BOX NOW", "box-now-cy"],
  ["ACS Ταχυμεταφορές Ανώνυμη Εταιρεία Παροχής Ταχυδρομικών Υπηρεσιών", "unheard-of"],
  ["Speedy", "speedy"],
].map(([name = "", slug = ""]) => new Courier({ id: slug, name, slug, isIntegrated: true }));

export function SpecialInputsGallery() {
  const [phone, setPhone] = useState<PhoneNumber>();
  const [courier, setCourier] = useState<Courier>();
  return (
    <>
      <CodeSample />
      <Sample name="ZPhoneField">
        <ZPhoneField onChange={setPhone} />
        <ZText aria-live="polite">{phone && internationalForm(phone)}</ZText>
        <ZPhoneField
          initialValue={new PhoneNumber("BG", "888123456")}
          isOptional
          errorText="This number is taken"
          onChange={setPhone}
        />
      </Sample>
      <Sample name="CourierDropdown">
        <CourierDropdown
          label="Courier"
          couriers={couriers}
          selected={courier}
          onChanged={setCourier}
        />
      </Sample>
    </>
  );
}

function CodeSample() {
  const [completed, setCompleted] = useState<readonly string[]>([]);
  const [givenCode, setGivenCode] = useState<string>();
  const isRefused = completed.at(-1) === "000000";
  return (
    <Sample name="ZPinCodeTextField">
      <ZPinCodeTextField
        initialCode={givenCode}
        errorText={isRefused ? "This code isn't right" : undefined}
        onCompleted={(code) => setCompleted([...completed, code])}
      />
      <ZText aria-live="polite">{`Completed: ${completed.join(", ")}`}</ZText>
      <PrimaryButton.outlined
        label="A code arrives by SMS"
        onPress={() => setGivenCode("123456")}
      />
    </Sample>
  );
}
