import { openBrowserAsync } from "expo-web-browser";
import { useEffect } from "react";
import type { PdfViewProps } from "./pdf_view_props";

/** Shows a PDF file in the phone's browser, over the page: no view of the phone draws one by itself. */
export function PdfView({ address }: PdfViewProps) {
  useEffect(() => {
    openBrowserAsync(address).catch(() => {});
  }, [address]);
  return null;
}
