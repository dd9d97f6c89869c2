import type { SaaDetails } from "@/core/data/models/authentication";
import type { BrowserConfig } from "@/core/data/models/browser_config";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

/** What is wrong with a form: keys of texts, or the server's words, by the names of its fields. */
export type FormErrors = Readonly<Record<string, string>>;

export abstract class PayingState extends Value {
  static override readonly toldOnce: News<PayingState> = ["saaDetails", "errors"];

  /** What a bank wants to know of the browser: nothing can be paid before it is known. */
  readonly browserConfig?: BrowserConfig;
  readonly isSubmitting: boolean = false;
  /** The server has the payment. What became of it, the order tells. */
  readonly paymentInitiated: boolean = false;
  /** Set when the server wants to know who is paying. */
  readonly saaDetails?: SaaDetails;
  /** Why the last load or attempt failed. */
  readonly error?: ApiResponseException;
  readonly errors?: FormErrors;
}
