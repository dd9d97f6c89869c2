import { Subject } from "rxjs";
import { expect, it, vi } from "vitest";
import { AppConfiguration } from "@/core/data/models/app_configuration";
import { AppVersion } from "@/core/data/models/app_version";
import { InternetConnectionFailure } from "@/packages/zarnel_api/api_exception";
import { AppConfigurationBloc, AppConfigurationState } from "./app_configuration_bloc";

const configuration = (minimumVersion: string, deprecatedVersions: string[] = []) =>
  new AppConfiguration({
    minimumVersion,
    deprecatedVersions,
    mangopayClientId: "client",
    googleOneTap: true,
  });

it.each([
  ["2.4.0", [], true],
  ["2.3.0", [], false],
  ["2.3.0.9", [], false],
  ["1.0.0", ["2.2.9", "2.3.0"], true],
])("version 2.3.0 where %s is the lowest and %j are withdrawn", (minimum, deprecated, required) => {
  const state = new AppConfigurationState().copyWith({
    configuration: configuration(minimum, deprecated),
    appVersion: new AppVersion(2, 3, 0),
  });
  expect(state.isUpdateRequired).toBe(required);
});

it("is loaded again after a failure, and not after that", async () => {
  const retries = new Subject<void>();
  const request = { method: "GET", url: "/app.json" } as InternetConnectionFailure["request"];
  const getAppConfig = vi
    .fn<() => Promise<AppConfiguration>>()
    .mockRejectedValueOnce(new InternetConnectionFailure({ request }))
    .mockResolvedValueOnce(configuration("1.0.0"));
  const bloc = new AppConfigurationBloc({ getAppConfig }, retries);
  await vi.waitFor(() => expect(bloc.state.failure?.message).toBe("no_network_error"));
  expect(bloc.state.isGoogleOneTapEnabled).toBe(false);
  retries.next();
  await vi.waitFor(() => expect(bloc.state.isGoogleOneTapEnabled).toBe(true));
  retries.next();
  expect(getAppConfig).toHaveBeenCalledTimes(2);
});
