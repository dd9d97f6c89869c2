import { useEffect, useEffectEvent } from "react";
import { newCreatedProduct } from "@/app/listings/new_created_product";
import type { Product } from "@/core/data/models/product";
import { personal } from "@/platform/personal";
import { showShareDialog } from "./share_dialog";

/** Congratulates once, on the first page of a listing that was published just now. */
export function useCelebration({ id, shareLink }: Product, throwConfetti: () => void): void {
  const celebrate = useEffectEvent(() => {
    showShareDialog(shareLink);
    throwConfetti();
  });
  useEffect(() => {
    if (personal.read(newCreatedProduct) !== id) return;
    personal.delete(newCreatedProduct);
    celebrate();
  }, [id]);
}
