import { Value } from "@/packages/equality/value";
import type { Json } from "@/packages/record/field";

/** What a failed request tells the user: texts of the server, or the key of a text of the app. */
export class ApiFailure extends Value {
  private constructor(
    readonly message: string,
    readonly code: string,
    readonly errors: Readonly<Record<string, string>> = {},
    readonly statusCode?: number,
    readonly raw: Json = {},
  ) {
    super();
  }

  static fromMessage(message: string): ApiFailure {
    return new ApiFailure(message, "custom");
  }

  static get somethingWentWrong(): ApiFailure {
    return ApiFailure.fromMessage("something_went_wrong");
  }

  /** Reads an error answer. One that is no JSON object says nothing. */
  static fromMap(body: unknown, statusCode?: number): ApiFailure {
    const raw = object(body) ?? {};
    const error = object(raw.error);
    const errors = firstTexts(object(error?.errors));
    const message =
      text(raw.message) || onlyText(errors) || text(error?.message) || "something_went_wrong";
    const code = error ? String(error.code ?? null) : "no_code";
    return new ApiFailure(message, code, errors, statusCode, raw);
  }

  protected override get compared() {
    return ["errors", "message", "statusCode", "raw"];
  }

  /** The text to show for the whole failure. */
  get getError(): string {
    return onlyText(this.errors) ?? this.message;
  }

  getValidationError(field: string): string | undefined {
    return this.errors[field];
  }

  /** The app itself made this failure, without a word of the server. */
  get isCustomError(): boolean {
    return this.code === "custom";
  }
}

const text = (value: unknown) => (typeof value === "string" ? value : undefined);

const object = (value: unknown): Json | undefined =>
  typeof value === "object" && value !== null && !Array.isArray(value)
    ? (value as Json)
    : undefined;

function firstTexts(errors: Json = {}): Record<string, string> {
  const firsts = Object.entries(errors).map(([field, texts]) => [
    field,
    text(Array.isArray(texts) ? texts[0] : texts),
  ]);
  return Object.fromEntries(firsts.filter(([, first]) => first !== undefined));
}

function onlyText(errors: Readonly<Record<string, string>>): string | undefined {
  const texts = Object.values(errors);
  return texts.length === 1 ? texts[0] : undefined;
}
