import { type ReactNode, useState } from "react";

interface AutoValidateAfterErrorProps {
  /** The validator of the field inside calls `report` with what it found. */
  children: (
    report: (found: { hasErrors: boolean }) => void,
    state: { autoValidate: boolean },
  ) => ReactNode;
}

/** Once a validation found an error, the field inside looks for errors by itself until one finds none. */
export function AutoValidateAfterError({ children }: AutoValidateAfterErrorProps) {
  const [autoValidate, setAutoValidate] = useState(false);
  // Validators also run while the field is being drawn.
  const report = ({ hasErrors }: { hasErrors: boolean }) =>
    void requestAnimationFrame(() => setAutoValidate(hasErrors));
  return children(report, { autoValidate });
}
