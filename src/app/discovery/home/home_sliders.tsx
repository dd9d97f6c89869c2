/** The promotions between the categories and the listings. None are shown yet. */
export function HomeSliders() {
  return null;
}
