export interface PdfViewProps {
  /** Of the downloaded file. */
  path: string;
  /** Where the file is on the web. */
  address: string;
}
