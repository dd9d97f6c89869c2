import { type ReactNode, useState } from "react";
import { ProductPageShimmer } from "@/packages/zarnel_ui/placeholders/product_page_shimmer";
import type { Scroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { PageButtons } from "./page_buttons";
import { type ListingPreview, ProductAppbar } from "./product_appbar";
import { ProductPhotoStrip } from "./product_photo_strip";

interface Props extends Omit<ContentProps, "preview"> {
  /** Undefined while nothing is known but which listing it is. */
  preview?: ListingPreview;
}

interface ContentProps {
  preview: ListingPreview;
  /** Stands below the photos, and stays in sight with what remains of them. */
  pinned: ReactNode;
  /** Shows a photo in full size. Undefined until the listing is loaded. */
  openPhoto?: (index: number) => void;
  actions?: ReactNode;
  onRefresh?: () => Promise<void>;
  children: ReactNode;
}

/**
 * A page about one listing: its photos, its price and the ways back, above all that it tells. Before
 * and after loading these are the same views, so what is on screen already stays as it is.
 */
export function ListingFrame({ preview, ...content }: Props) {
  if (preview) return <Content preview={preview} {...content} />;
  return (
    <>
      <ProductPageShimmer />
      <PageButtons />
    </>
  );
}

function Content({ preview, pinned, openPhoto, actions, onRefresh, children }: ContentProps) {
  const [scroll, setScroll] = useState<Scroll | null>(null);
  const [photo, setPhoto] = useState<number>();
  const { title, images = [], placeholderImageUrl } = preview;
  const open = openPhoto && (() => openPhoto(photo ?? 0));
  usePageTitle(title);
  return (
    <>
      {scroll && (
        <ProductAppbar
          scroll={scroll}
          preview={preview}
          photo={images[photo ?? 0] ?? images[0]}
          onPhotoTap={open}
          pinned={pinned}
          actions={actions}
        />
      )}
      <ScrollPage ref={setScroll} onRefresh={onRefresh}>
        <ProductPhotoStrip
          title={title}
          images={images}
          placeholderImageUrl={placeholderImageUrl}
          actions={actions}
          photo={photo}
          onPhoto={setPhoto}
          openPhoto={open}
        />
        {pinned}
        {children}
      </ScrollPage>
    </>
  );
}
