import { afterEach, describe, expect, it, vi } from "vitest";
import { CardValidator, CvvValidator, ExpirationDateValidator } from "./card_validators";
import { MangoNetworkException } from "./mango_exception";
import { type MangoCard, MangoPay } from "./mango_pay";

const settings = {
  baseURL: "https://cards.example",
  clientId: "zarnel",
  cardPreregistrationId: "r 1",
  cardRegistrationURL: "https://data.cards.example/once",
  preregistrationData: "pre+data",
  accessKey: "key",
};
const card: MangoCard = { cardNumber: "4970107111111119", expirationDate: "0899", cvx: "123" };
const registration = {
  Id: "r 1",
  CreationDate: 1767225600,
  UserId: "u",
  AccessKey: "key",
  PreregistrationData: "pre+data",
  RegistrationData: "data=a+b",
  CardId: "card_9",
  CardType: "CB_VISA_MASTERCARD",
  CardRegistrationURL: settings.cardRegistrationURL,
  Status: "VALIDATED",
  ResultCode: "000000",
  ResultMessage: "Success",
  Currency: "EUR",
};

/** The provider gives these answers, one for each request. */
function answering(...answers: (Response | Error)[]) {
  const fetch = vi.fn(async (_url: string, _init: RequestInit) => {
    const answer = answers.shift() ?? new Error("Nobody expected a request");
    if (answer instanceof Error) throw answer;
    return answer;
  });
  vi.stubGlobal("fetch", fetch);
  return fetch;
}

const answer = (body: unknown, status = 200) =>
  new Response(typeof body === "string" ? body : JSON.stringify(body), { status });

afterEach(() => vi.unstubAllGlobals());

describe("MangoPay", () => {
  it("hands the card to the provider alone and gives the id to pay with", async () => {
    const fetch = answering(answer("data=a+b"), answer(registration));
    expect(await MangoPay.registerCard(settings, card)).toMatchObject({ cardId: "card_9" });

    const requests = fetch.mock.calls.map(([url, { method, body }]) => [method, url, body]);
    expect(requests).toEqual([
      [
        "POST",
        "https://data.cards.example/once",
        "accessKeyRef=key&data=pre%2Bdata&cardNumber=4970107111111119&cardExpirationDate=0899&cardCvx=123",
      ],
      [
        "PUT",
        "https://cards.example/v2.01/zarnel/CardRegistrations/r%201",
        "RegistrationData=data%3Da%2Bb&Id=r+1",
      ],
    ]);
  });

  const refusal = { ResultCode: "105206", ResultMessage: "Card refused" };
  it.each([
    ["no word", [answer("")], { code: "001599" }],
    [
      "a token error",
      [answer("errorCode=02101")],
      { code: "02101", message: "Token processing error" },
    ],
    ["a refused card", [answer(refusal, 400)], { code: "105206", message: "Card refused" }],
    ["a refused registration", [answer("data="), answer("?", 500)], { code: "101699" }],
    [
      "a bad result",
      [answer("data="), answer({ ...registration, ...refusal })],
      { code: "105206", message: "Card refused" },
    ],
  ])("tells %s", async (_, answers, error) => {
    answering(...answers);
    await expect(MangoPay.registerCard(settings, card)).rejects.toMatchObject(error);
  });

  it("tells a lost connection from an answer that it can't read, and quotes neither", async () => {
    answering(answer("data="), new TypeError("Failed to fetch"));
    await expect(MangoPay.registerCard(settings, card)).rejects.toThrow(MangoNetworkException);

    answering(answer("data="), answer("4970107111111119"), answer("?"));
    const unreadable = MangoPay.registerCard(settings, card);
    await expect(unreadable).rejects.not.toThrow(MangoNetworkException);
    await expect(unreadable).rejects.not.toThrow(/4970/);
  });

  it("asks the provider nothing about a card that is typed wrong", async () => {
    const fetch = answering();
    const wrong = MangoPay.registerCard(settings, { ...card, cardNumber: "4970107111111118" });
    await expect(wrong).rejects.toMatchObject({ message: "CARD_NUMBER_FORMAT_ERROR" });
    expect(fetch).not.toHaveBeenCalled();
  });
});

describe("The checks of a card", () => {
  const march = new Date(2026, 2, 31, 23);
  it.each([
    ["4970107111111119", () => CardValidator.validate("4970107111111119"), undefined],
    ["a blank inside", () => CardValidator.validate("4970 107111111119"), "105202"],
    ["no number", () => CardValidator.validate(), "105202"],
    ["a short code", () => CvvValidator.validate("12"), "105204"],
    ["a long code", () => CvvValidator.validate("1234"), "105204"],
    ["the code of AMEX", () => CvvValidator.validate("1234", "AMEX"), undefined],
    ["a card without a code", () => CvvValidator.validate("", "MAESTRO"), undefined],
    ["a kind that nobody knows", () => CvvValidator.validate("123", "NEW"), "105204"],
    ["month 13", () => ExpirationDateValidator.validate("1399", march), "EXPIRY"],
    ["month 0", () => ExpirationDateValidator.validate("0099", march), "EXPIRY"],
    ["three digits", () => ExpirationDateValidator.validate("899", march), "EXPIRY"],
    ["this month", () => ExpirationDateValidator.validate("0326", march), undefined],
    ["last month", () => ExpirationDateValidator.validate("0226", march), "PAST"],
    ["last year", () => ExpirationDateValidator.validate("0325", march), "PAST"],
  ])("%s", (_, check, finding) => {
    const { code, message } = check() ?? {};
    expect(code && `${code} ${message}`).toEqual(finding && expect.stringContaining(finding));
  });
});
