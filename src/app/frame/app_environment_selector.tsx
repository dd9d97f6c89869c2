import { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import type { UserRepository } from "@/core/data/user_repository";
import { Provide, provideExisting } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import type { ZLogger } from "@/packages/zlogger/zlogger";
import { TapRecorder } from "@/platform/error_reporting";
import { AppLoader } from "./app_loader";

interface Props {
  environments: AppEnvironmentCubit;
  logger: ZLogger;
  userRepository: UserRepository;
}

/** Shows the app of the chosen country and language; a change of either builds it anew. */
export function AppEnvironmentSelector({ environments, logger, userRepository }: Props) {
  const { environment, languageRetries } = useBlocState(environments);
  return (
    <Provide all={[provideExisting(AppEnvironmentCubit, environments)]}>
      <TapRecorder>
        <AppLoader
          key={`${environment.envIdentifier} ${environment.locale} ${languageRetries}`}
          environment={environment}
          logger={logger}
          userRepository={userRepository}
        />
      </TapRecorder>
    </Provide>
  );
}
