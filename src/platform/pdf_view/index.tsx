import { useEffect, useState } from "react";
import { readFile } from "../files";
import type { PdfViewProps } from "./pdf_view_props";

/** Shows a PDF file with the browser's own viewer. */
export function PdfView({ path }: PdfViewProps) {
  const [source, setSource] = useState<string>();

  useEffect(() => {
    let url: string | undefined;
    let isLeft = false;
    void readFile(path).then((content) => {
      if (isLeft) return;
      // Only by its type does the browser know what to show it with.
      url = URL.createObjectURL(new Blob([content], { type: "application/pdf" }));
      setSource(url);
    });
    return () => {
      isLeft = true;
      if (url) URL.revokeObjectURL(url);
    };
  }, [path]);

  return <iframe src={source} title="PDF" style={{ flex: 1, border: 0 }} />;
}
