/**
 * The page opens a channel first and then fetches the one at the address into its own place. That one may post
 * as soon as it is there, and finds the browser as it is.
 */
export const pageAfterChannel = (
  address: string,
  headers: Record<string, string>,
  channel: string,
) => `<script>
${offerChannel(channel)}
fetch(${literal(address)}, { headers: ${literal({ ...headers, Accept: documents })} })
  .then((answer) => answer.text())
  .then((page) => {
    document.open();
    document.write(page);
    document.close();
  });
</script>`;

export const offerChannel = (name: string) => `
  window[${literal(name)}] = {
    postMessage: (text) => window.ReactNativeWebView.postMessage(String(text)),
  };
  true;
`;

/** Browsers accept these when they open a page. */
const documents = "text/html,application/xhtml+xml,application/xml;q=0.9,image/webp,*/*;q=0.8";

const literal = (value: unknown) => JSON.stringify(value).replaceAll("<", "\\u003c");
