import { ZText } from "@/packages/zarnel_ui/z_text";

export function GalleryPage() {
  return <ZText type="titleMedium">Gallery</ZText>;
}
