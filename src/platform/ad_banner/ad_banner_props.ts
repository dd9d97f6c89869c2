export interface AdBannerProps {
  unitId: string;
  /** What the page around is about. */
  keywords: string[];
  contentUrl: string;
  /** The user lets advertisements be chosen by what is known of them. */
  isPersonalized: boolean;
  /** The space there is; the height follows from the advertisement. */
  width: number;
  onLoaded: (size: { width: number; height: number }) => void;
  onFailed: () => void;
}
