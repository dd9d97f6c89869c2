import { createContext, type RefObject } from "react";

/** The id of whoever the open pages belong to, also when their session has ended; undefined for a visitor's. */
export const PagesOwner = createContext<RefObject<string | undefined>>({ current: undefined });
