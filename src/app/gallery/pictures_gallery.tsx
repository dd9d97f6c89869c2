import { useState } from "react";
import { openImageModal } from "@/app/pictures/image_modal_body";
import { useImageSelection } from "@/app/pictures/use_image_selection";
import type { Asset } from "@/core/data/media/asset";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function PicturesGallery() {
  const selection = useImageSelection();
  const [chosen, setChosen] = useState<readonly Asset[]>([]);
  const open = () =>
    openImageModal({
      onCamera: async () => {
        const photo = await selection.selectImageFromCamera();
        if (photo) setChosen([photo]);
      },
      onGallery: async () => setChosen(await selection.selectGalleryImage({ maxImages: 3 })),
    });
  return (
    <Sample name="Choosing pictures">
      <ZarnelOutlinedButton label="Add up to 3 pictures" onPress={open} />
      <ZText aria-live="polite">{`Pictures: ${chosen.map(({ name }) => name).join(", ")}`}</ZText>
    </Sample>
  );
}
