import PdfRendererView from "react-native-pdf-renderer";
import type { PdfViewProps } from "./pdf_view_props";

export function PdfView({ path }: PdfViewProps) {
  return <PdfRendererView source={path} style={{ flex: 1 }} />;
}
