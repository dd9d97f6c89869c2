export interface AdBannerProps {
  unitId: string;
  /** What the page around is about. */
  keywords: string[];
  contentUrl: string;
  /** The space there is; the height follows from the advertisement. */
  width: number;
  onLoaded: (size: { width: number; height: number }) => void;
  onFailed: () => void;
}
