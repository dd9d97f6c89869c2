import type { FunctionComponent } from "react";
import type { AddressValues } from "./address";
import type { RouteName } from "./route_arguments";

/** The names of all arguments of a page, also of those that stand in one of its several forms alone. */
type ArgumentOf<Args> = Args extends object ? keyof Args & string : never;

/** Who may see a page: anyone, signed-in people, or signed-in people with a confirmed account. */
export type Audience = "anyone" | "signedIn" | "confirmed";

export interface PageRow<Args = never> {
  /**
   * The page's address in the browser, with the names of all that it carries; see `address.ts`.
   * Tokens, e-mail addresses and outside links stay out: an address is remembered and passed on.
   */
  readonly address: string;
  /** Anyone, unless given. It may depend on what the page is opened with: its arguments, or its address's values. */
  readonly for?:
    | Audience
    | ((opened: { readonly [Name in ArgumentOf<Args>]?: unknown }) => Audience);
  /** Draws as far as the lower edge of the screen, and itself keeps clear of the phone's own buttons there. */
  readonly fillsScreen?: boolean;
  /** Left out, the page is in every build. Where it isn't, `instead` opens. */
  readonly isThere?: boolean;
  /** Gets the arguments as its props. */
  readonly page: FunctionComponent<NonNullable<Args>>;
  readonly appears?: "slides" | "atOnce" | "overThePageBelow";

  /** The arguments that the page can't do without. */
  readonly needs?: readonly ArgumentOf<Args>[];
  /** The page that opens without them, with what there is; home unless given. */
  readonly instead?: RouteName;
  /** What the address carries, where that isn't the arguments' own fields. */
  readonly toAddress?: (args: Args) => object;
  /** The arguments that an address stands for, where they aren't its own texts; they may have to be loaded. */
  readonly fromAddress?: (values: AddressValues) => object | Promise<object>;
}

/** The rows of one feature: `Pages` names its pages with their arguments. */
export type PagesOf<Pages> = { readonly [Name in keyof Pages]: PageRow<Pages[Name]> };

export const wholeNumber = (text = "") => (/^\d+$/.test(text) ? Number(text) : undefined);
