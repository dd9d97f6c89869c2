/** Under this key the device remembers the listing that was published just now: its page congratulates on it. */
export const newCreatedProduct = "new_created_product";
