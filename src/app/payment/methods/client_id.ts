import { filter, firstValueFrom, startWith } from "rxjs";
import {
  type AppConfigurationBloc,
  FetchAppConfiguration,
} from "@/app/configuration/app_configuration_bloc";

/**
 * The marketplace's name at the card provider. The configuration that tells it may be on its way still, and
 * is asked for once more where it couldn't be had.
 */
export async function clientIdOf(configuration: AppConfigurationBloc): Promise<string | undefined> {
  if (configuration.state.failure) configuration.add(new FetchAppConfiguration());
  const states = configuration.stream.pipe(startWith(configuration.state));
  const { mangoPayClientId } = await firstValueFrom(states.pipe(filter((each) => !each.isLoading)));
  return mangoPayClientId;
}
