export interface PdfViewProps {
  /** The path of the downloaded file. */
  path: string;
  /** Called when the file can't be read. A browser says so in its place. */
  onFailed: () => void;
}
