import type { ReactNode } from "react";
import { pageOnDemand } from "@/app/routing/page_on_demand";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useBlocState } from "@/packages/bloc/use_bloc_state";

const ActivateEmailPrompt = pageOnDemand(
  () => import("./activate_email_prompt_page"),
  "ActivateEmailPrompt",
);
const ConfirmEmailPrompt = pageOnDemand(
  () => import("./confirm_email_prompt_page"),
  "ConfirmEmailPrompt",
);

/** Asks for the e-mail address, then for its confirmation; after that, shows what was asked for. */
export function AccountConfirmationIntermediatePage({ children }: { children: () => ReactNode }) {
  const user = useBlocState(AuthenticationBloc, (state) => state.user);
  if (user && !user.email) return <ActivateEmailPrompt />;
  if (user?.email && user.requiresConfirmation) return <ConfirmEmailPrompt email={user.email} />;
  return children();
}
