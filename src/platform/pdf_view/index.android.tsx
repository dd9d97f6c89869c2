import PdfRendererView from "react-native-pdf-renderer";
import type { PdfViewProps } from "./pdf_view_props";

export function PdfView({ path, onFailed }: PdfViewProps) {
  return <PdfRendererView source={path} onError={onFailed} style={{ flex: 1 }} />;
}
