import { ZText } from "../z_text";

export const StepHeading = ({ text }: { text: string }) => (
  <ZText type="titleSmall" role="heading" aria-level={2}>
    {text}
  </ZText>
);
