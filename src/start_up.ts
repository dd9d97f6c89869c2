import { MessageExchanges } from "@/app/chat/conversation/message_exchanges";
import { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import { type Foundation, Site } from "@/app/frame/site";
import { askForHome } from "@/app/home/home_containers";
import { AppRateManager } from "@/app/rate_app/app_rate_manager";
import { photosOfDrafts } from "@/app/selling/drafts";
import { impressions } from "@/core/analytics/impressions_repository";
import { takeOverFormerTexts } from "@/core/data/former_texts";
import { isAllowed } from "@/core/data/stored_consent";
import { UserRepository } from "@/core/data/user_repository";
import { ExceptionHandler } from "@/core/logging/exception_handler";
import { LoggerCrashlytics } from "@/core/logging/logger_crashlytics";
import { LoggerSentry } from "@/core/logging/logger_sentry";
import { settings } from "@/core/settings";
import { observeBlocs } from "@/packages/bloc/observer";
import { keepStatesIn } from "@/packages/bloc/stored_state";
import { languages } from "@/packages/localization/localization";
import { widestScreen } from "@/packages/zarnel_ui/screen_size";
import { ZLogger } from "@/packages/zlogger/zlogger";
import { startAds } from "@/platform/ad_banner";
import { startAppEvents } from "@/platform/app_events";
import { hearBackButton } from "@/platform/back_button";
import { appVersion, buildNumber, deviceLanguage } from "@/platform/device";
import { deleteLeftFiles } from "@/platform/files";
import { startFirebase } from "@/platform/firebase";
import { unfinished } from "@/platform/personal";
import { openTextStore } from "@/platform/preferences";
import { hearWheelBeside, lockPortrait, setStatusBarIcons } from "@/platform/screen";
import { hearUncaughtErrors } from "@/platform/uncaught_errors";

export interface Started {
  readonly foundation: Foundation;
  readonly firstSite: Site;
}

/**
 * Wakes the services and sets the first site to work. Nothing is drawn yet. A service that is missing is
 * reported and done without.
 */
export async function startUp(): Promise<Started> {
  const sentry = new LoggerSentry();
  const crashlytics = new LoggerCrashlytics();
  const logger = new ZLogger([sentry, crashlytics]);
  const exceptionHandler = new ExceptionHandler(logger);
  const report = (error: unknown) => exceptionHandler.report(error);

  await startAppEvents(isAllowed("targeting")).catch(report);
  await startFirebase(settings.firebase).catch(report);
  void startAds().catch(report);
  const release = `${appVersion}+${buildNumber}`;
  await sentry.init(settings.errorReportingAddress, release).catch(report);
  await crashlytics.init().catch(report);
  hearUncaughtErrors(report);
  hearBackButton();
  hearWheelBeside(widestScreen);

  setStatusBarIcons("light");
  void lockPortrait().catch(report);

  // This serves until the app has an observer of its own.
  observeBlocs({ onError: (_, error) => report(error) });
  takeOverFormerTexts();
  keepStatesIn(openTextStore("hydrated_box"), unfinished);
  void deleteLeftFiles(photosOfDrafts).catch(report);
  const rating = new AppRateManager();
  rating.recordLaunch();
  const userRepository = new UserRepository();
  impressions().followUserIds(userRepository.userIdController);
  const locale = languages.find((each) => each === deviceLanguage()) ?? "en";
  const environments = new AppEnvironmentCubit(locale, rating.minLaunchesReached, userRepository);
  const exchanges = new MessageExchanges(userRepository.userIdController);
  const foundation = { environments, logger, exchanges, userRepository };
  const firstSite = new Site(environments.state.environment, foundation);
  // Every other address opens a page above home, which waits until it is seen.
  if ((globalThis.location?.pathname ?? "/") === "/") askForHome();
  return { foundation, firstSite };
}
