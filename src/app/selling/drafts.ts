import { Subject } from "rxjs";
import { TokenImageDTO } from "@/core/data/media/token_image_dto";
import { reportError } from "@/packages/bloc/observer";
import { StoredState } from "@/packages/bloc/stored_state";
import { list, of, text } from "@/packages/record/kinds";
import { ownNames, record } from "@/packages/record/record";
import { forgetFile } from "@/platform/kept_files";

/** A listing that is edited doesn't take the place of the new one that somebody is writing. */
export const draftKeys = { written: "SellStepperBloc", edited: "SellStepperBloc.edited" } as const;

class Photos extends record({ images: list(of(() => TokenImageDTO)).or([]) }) {}

/** What has to be known of a draft to delete it, without the code of the form. */
class Traces extends record(ownNames({ userId: text(), product: of(() => Photos) })) {}

/** Tells the open forms whose drafts are kept from now on. */
export const draftsKeptFor = new Subject<string | undefined>();

/** Deletes what was written on this device, photos included, but for the drafts of this person. */
export function discardDrafts({ exceptOf }: { exceptOf?: string } = {}): void {
  for (const key of Object.values(draftKeys)) discardDraft(key, exceptOf);
  draftsKeptFor.next(exceptOf);
}

/** The files that drafts have to be sent with. */
export const photosOfDrafts = (): string[] =>
  Object.values(draftKeys).flatMap((key) => {
    const photos = tracesOf(key).restore()?.product.images ?? [];
    return photos.map(({ image }) => image.path);
  });

export function discardDraft(key: string, exceptOf?: string): void {
  const draft = tracesOf(key);
  const left = draft.restore();
  if (!left || left.userId === exceptOf) return;
  draft.delete();
  for (const photo of left.product.images) discardPhoto(photo);
}

const tracesOf = (key: string) =>
  new StoredState(
    "unfinished",
    key,
    (json) => Traces.fromJson(json),
    (traces: Traces) => traces.toJson(),
  );

/** No copy of the photo stays on the device. */
export function discardPhoto({ taskId, image }: TokenImageDTO): void {
  Promise.all([forgetFile(taskId), image.delete()]).catch(reportError);
}
