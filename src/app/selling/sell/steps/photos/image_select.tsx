import { Keyboard, StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { openImageModal } from "@/app/pictures/image_modal_body";
import { useImageSelection } from "@/app/pictures/use_image_selection";
import type { TokenImageDTO } from "@/core/data/media/token_image_dto";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { ReorderableTiles } from "@/packages/zarnel_ui/reordering/reorderable_tiles";
import { grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { mostPhotos, SellStepperBloc } from "../../sell_stepper_bloc";
import { AddImage, AddImageFromCamera, ReOrderImage } from "../../sell_stepper_event";
import { ImageCard, ImageTile } from "./image_tile";

/** So many tiles are always there, photos or not. */
const fewestTiles = 6;

/** The cover comes first. */
export function ImageSelect() {
  const bloc = useBloc(SellStepperBloc);
  const photos = useBlocState(SellStepperBloc, ({ product }) => product.images);
  const selection = useImageSelection();

  const add = () => {
    Keyboard.dismiss();
    openImageModal({
      onCamera: async () => {
        const photo = await selection.selectImageFromCamera({ isForDraft: true });
        if (photo) bloc.add(new AddImageFromCamera(photo));
      },
      onGallery: async () => {
        const maxImages = mostPhotos - photos.length;
        const images = await selection.selectGalleryImage({ maxImages });
        if (images.length > 0) bloc.add(new AddImage(images));
      },
    });
  };

  return (
    <>
      <ReorderableTiles
        items={photos}
        keyOf={keyOf}
        label={t("photo_place")}
        renderItem={drawPhoto}
        onReorder={(from, to) => bloc.add(new ReOrderImage(from, to))}
      >
        {photos.length < mostPhotos && (
          <ImageCard>
            <IconButton
              icon={icons.add}
              label={t("add_photos")}
              size={24}
              color={primary.main}
              onPress={add}
              style={styles.add}
            />
          </ImageCard>
        )}
        {Array.from({ length: Math.max(0, fewestTiles - 1 - photos.length) }, (_, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: they are all alike
          <ImageCard key={place} />
        ))}
      </ReorderableTiles>
      {photos.length > 1 && <ZText type="bodyMedium">{t("change_image_order")}</ZText>}
      <ZText type="bodyMedium" style={styles.hint}>
        {t("images_hint")}
      </ZText>
    </>
  );
}

const keyOf = ({ taskId }: TokenImageDTO) => taskId;
const drawPhoto = (photo: TokenImageDTO) => <ImageTile photo={photo} />;

const styles = StyleSheet.create({
  add: { width: "100%", height: "100%", borderRadius: 4 },
  hint: { color: grey[700] },
});
