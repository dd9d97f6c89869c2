import { useState } from "react";
import { SaaDetails } from "@/core/data/models/authentication";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { getStrongAccess } from "./get_strong_access";

/** These samples need somebody signed in. */
export function StrongAccessGallery() {
  const [outcome, setOutcome] = useState("");
  const act = async (isTwoFactorSetupRequired: boolean) => {
    const token = await getStrongAccess(new SaaDetails("gallery", isTwoFactorSetupRequired));
    setOutcome(token ? "The action may be repeated" : "Nothing happens");
  };
  return (
    <Sample name="getStrongAccess">
      <PrimaryButton.outlined label="Act with two-factor set up" onPress={() => act(false)} />
      <PrimaryButton.outlined label="Act without two-factor" onPress={() => act(true)} />
      <ZText aria-live="polite">{outcome}</ZText>
    </Sample>
  );
}
