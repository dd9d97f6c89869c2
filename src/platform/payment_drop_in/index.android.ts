import {
  AdyenDropIn,
  type AdyenError,
  type Configuration,
  ErrorCode,
  Event,
  type PaymentAction,
  type PaymentDetailsData,
  type PaymentMethodsResponse,
  type SubmitModel,
} from "@adyen/react-native";
import { AppRegistry, NativeEventEmitter, type NativeModule } from "react-native";
import { PlatformException } from "../platform_exception";
import { type DropInOptions, dropInMessage, postToMarketplace } from "./drop_in_message";

/** The types of @adyen/react-native 2.12 leave these out. Try without this when it is updated. */
const sheet = AdyenDropIn as typeof AdyenDropIn & {
  readonly eventEmitterTarget: NativeModule;
  open(paymentMethods: PaymentMethodsResponse, configuration: Configuration): void;
};

/**
 * The phone stops the app's timers while the sheet lies over it. @adyen/react-native 2.12 has this task run
 * meanwhile, which keeps them going.
 */
let visit: Promise<unknown> = Promise.resolve();
AppRegistry.registerHeadlessTask("ADYEN_DROPIN_TASK", () => async () => {
  await visit.catch(() => {});
});

/**
 * Opens the payment provider's own sheet, where the buyer pays by card. Gives its result code: only
 * "Authorised" means paid. Fails with a `PlatformException` when the sheet can't do its work.
 */
export async function openDropIn(options: DropInOptions): Promise<string> {
  const message = dropInMessage(options);
  const events = new NativeEventEmitter(sheet.eventEmitterTarget);
  let resolve: (resultCode: string) => void = () => {};
  let reject: (error: unknown) => void = () => {};
  const ended = new Promise<string>((...settle) => {
    [resolve, reject] = settle;
  });
  visit = ended;
  let isOpen = false;
  let isPaid = false;

  /** The provider wants more of the buyer, or has decided. */
  const goOn = async (place: string, data: object) => {
    isOpen = true;
    try {
      const { action, resultCode } = await postToMarketplace(message, place, data);
      if (action) sheet.handle(action as PaymentAction);
      else resolve(String(resultCode));
    } catch (error) {
      reject(error);
    }
  };
  const listeners = [
    events.addListener(Event.onSubmit, ({ paymentData }: SubmitModel) =>
      goOn("payments", paymentData),
    ),
    events.addListener(Event.onAdditionalDetails, (details: PaymentDetailsData) =>
      goOn("payments/details", details),
    ),
    events.addListener(Event.onError, ({ errorCode, message }: AdyenError) => {
      if (errorCode === ErrorCode.canceled) resolve("Cancelled");
      else reject(new PlatformException(errorCode, message));
    }),
  ];

  try {
    sheet.open(JSON.parse(message.paymentMethods), configurationOf(message));
    const resultCode = await ended;
    isPaid = resultCode === "Authorised";
    return resultCode;
  } catch (error) {
    throw error instanceof PlatformException
      ? error
      : new PlatformException("Error", String(error), { cause: error });
  } finally {
    // A sheet of @adyen/react-native 2.12 that refused to open has nothing to close, and ends the app when it
    // is told to. Try without this when it is updated.
    if (isOpen) sheet.hide(isPaid);
    for (const listener of listeners) listener.remove();
  }
}

function configurationOf(message: ReturnType<typeof dropInMessage>): Configuration {
  const { environment, clientKey, countryCode, languageLocale, returnUrl } = message;
  const { amount, currency, showStorePaymentField } = message;
  return {
    environment: environment === "LIVE_EUROPE" ? "live-eu" : "test",
    clientKey,
    countryCode,
    locale: languageLocale,
    amount: { value: Number(amount), currency },
    returnUrl,
    card: { showStorePaymentField },
  };
}
