import type { ComponentProps } from "react";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelAlertDialog } from "@/packages/zarnel_ui/overlays/zarnel_alert_dialog";

type Question = Omit<ComponentProps<typeof ZarnelAlertDialog>, "onConfirm" | "onCancel">;

/** Whether the answer is yes; a dialog that is closed without one means no. */
export async function ask(question: Question): Promise<boolean> {
  const { result } = showZarnelDialog<boolean>(() => <ZarnelAlertDialog {...question} />);
  return (await result) === true;
}

/** Whether the answer is no; a dialog that is closed without one lets things take their course. */
export async function askForObjection(question: Question): Promise<boolean> {
  const { result } = showZarnelDialog<boolean>(() => <ZarnelAlertDialog {...question} />);
  return (await result) === false;
}

export async function confirm(question: Question, act: () => unknown): Promise<void> {
  if (await ask(question)) act();
}

export function tell(title: string, content: string, confirmLabel?: string): void {
  showZarnelDialog(() => (
    <ZarnelAlertDialog title={title} content={content} confirmLabel={confirmLabel} />
  ));
}
