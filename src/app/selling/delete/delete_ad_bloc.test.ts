import { expect, it } from "vitest";
import { eventually } from "@/core/testing/eventually";
import { ResourceNotFoundFailure } from "@/packages/zarnel_api/api_exception";
import { AdDeleted, ConfirmDelete, DeleteAdBloc, DeleteAdLoaded } from "./delete_ad_bloc";

it("counts a listing as deleted that is gone since a try whose answer was lost", async () => {
  const bloc = new DeleteAdBloc("1", {
    getAdRemovalForm: async () => [],
    deleteAd: () => Promise.reject(new ResourceNotFoundFailure({ request: {} as never })),
  });
  await eventually(() => expect(bloc.state).toBeInstanceOf(DeleteAdLoaded));
  bloc.add(new ConfirmDelete({ rating: 0, suggestions: "", wantsReply: false }));
  await eventually(() => expect(bloc.state).toBeInstanceOf(AdDeleted));
});
