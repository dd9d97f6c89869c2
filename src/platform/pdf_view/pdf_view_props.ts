export interface PdfViewProps {
  /** Of the downloaded file. */
  path: string;
}
