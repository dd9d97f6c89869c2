import { RetryBlock, type RetryBlockProps } from "./retry_block";

/** The place of the feed holds the error. */
export function RetryOnErrorListings(props: Omit<RetryBlockProps, "isLoading">) {
  return <RetryBlock {...props} />;
}
