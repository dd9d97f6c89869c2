/** Paths of pictures whose name holds a value. A courier without a logo of its own shows a parcel van. */
export const ImageAssets = {
  getCountryFlag: (code: string) => `assets/images/country_flags/${code}_flag.svg` as const,
  getCountryFlagRect: (code: string) => `assets/images/country_flags/${code}_square.svg` as const,
  getCourierLogo: (slug: string) => `assets/images/courier_logos/${slug}.svg` as const,
  getCourierLogoNoBg: (slug: string) =>
    `assets/images/courier_logos/${slug}-no-background.svg` as const,
  getCourierLogoSquare: (slug: string) => `assets/images/courier_logos/${slug}-square.svg` as const,
  getSocialMedia: (name: string) => `assets/images/social_media/${name}.svg` as const,
};

export type PathWithValue = ReturnType<(typeof ImageAssets)[keyof typeof ImageAssets]>;
