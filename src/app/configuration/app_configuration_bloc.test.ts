import { Subject } from "rxjs";
import { expect, it, vi } from "vitest";
import { AppConfiguration } from "@/core/data/models/app_configuration";
import { AppVersion } from "@/core/data/models/app_version";
import { eventually } from "@/core/testing/eventually";
import {
  ApiResponseException,
  InternetConnectionFailure,
} from "@/packages/zarnel_api/api_exception";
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
  ["2.4", ["2.3", "2.3.0"], true],
  ["2.4", ["2.3"], false],
])("version 2.3.0 where %s is the lowest and %j are withdrawn", (minimum, deprecated, required) => {
  const state = new AppConfigurationState().copyWith({
    configuration: configuration(minimum, deprecated),
    appVersion: new AppVersion(2, 3, 0),
  });
  expect(state.isUpdateRequired).toBe(required);
});

const request = { method: "GET", url: "/app.json" } as ApiResponseException["request"];
const answered = (status: number) =>
  new ApiResponseException({ request, response: { status } as ApiResponseException["response"] });

it.each([
  ["a lost connection", new InternetConnectionFailure({ request }), true],
  ["trouble of the server", answered(503), true],
  ["a refusal", answered(412), false],
  ["an answer that can't be read", new TypeError(), false],
])("whether waiting is enough after %s", async (_, error, isAskedAgain) => {
  const retries = new Subject<number | true>();
  const getAppConfig = vi
    .fn<() => Promise<AppConfiguration>>()
    .mockRejectedValueOnce(error)
    .mockResolvedValue(configuration("1.0.0"));
  const bloc = new AppConfigurationBloc({ getAppConfig }, retries);
  await eventually(() => expect(bloc.state.failure).toBeDefined());
  retries.next(0);
  await eventually(() => expect(bloc.state.isLoading).toBe(false));
  expect(bloc.state.isGoogleOneTapEnabled).toBe(isAskedAgain);
  retries.next(true); // back online
  await eventually(() => expect(bloc.state.isGoogleOneTapEnabled).toBe(true));
  retries.next(1);
  expect(getAppConfig).toHaveBeenCalledTimes(2);
});
