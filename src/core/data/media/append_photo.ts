import { ApiResponseException, noRequest } from "@/packages/zarnel_api/api_exception";
import { ApiFailure } from "@/packages/zarnel_api/api_failure";
import { appendFile } from "@/platform/http";
import type { Asset } from "./asset";

/** The photo itself is at fault, so another try won't help. */
class UnreadablePhoto extends ApiResponseException {
  constructor(cause: unknown) {
    const failure = ApiFailure.fromMessage("photo_unreadable");
    super({ request: noRequest, cause }, failure, "unknown");
  }
}

/** Puts a photo into a form, reduced to what is uploaded. Without a name it has that of its file. */
export async function appendPhoto(
  form: FormData,
  field: string,
  photo: Asset,
  name?: string,
): Promise<void> {
  try {
    const path = await photo.compressedPath();
    await appendFile(form, field, path, name ?? path.slice(path.lastIndexOf("/") + 1));
  } catch (error) {
    throw new UnreadablePhoto(error);
  }
}
