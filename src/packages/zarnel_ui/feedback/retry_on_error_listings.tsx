import { RetryBlock, type RetryBlockProps } from "./retry_block";

/** The error of a feed of listings, whose own place holds it. */
export function RetryOnErrorListings(props: Omit<RetryBlockProps, "isLoading">) {
  return <RetryBlock {...props} />;
}
