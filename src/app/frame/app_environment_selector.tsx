import { useEffect } from "react";
import { forgetFirstLink } from "@/app/deep_links/deep_link_bloc";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { TapRecorder } from "@/platform/error_reporting";
import { AppLoader } from "./app_loader";
import type { Foundation, Site } from "./site";

interface Props {
  foundation: Foundation;
  firstSite: Site;
}

/** Another country or language builds the app anew. */
export function AppEnvironmentSelector({ foundation, firstSite }: Props) {
  const { environment, languageRetries } = useBlocState(foundation.environments);
  useEffect(() => forgetFirstLink, []);
  return (
    <TapRecorder>
      <AppLoader
        key={`${environment.envIdentifier} ${environment.locale} ${languageRetries}`}
        environment={environment}
        foundation={foundation}
        firstSite={firstSite}
      />
    </TapRecorder>
  );
}
