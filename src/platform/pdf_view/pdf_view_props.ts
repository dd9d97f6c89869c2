export interface PdfViewProps {
  /** The path of the downloaded file. */
  path: string;
}
