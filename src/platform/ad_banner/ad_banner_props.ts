export interface AdBannerProps {
  unitId: string;
  /** These words tell what the page around the advertisement is about. */
  keywords: string[];
  contentUrl: string;
  /** Set when the user lets advertisements be chosen by what is known of them. */
  isPersonalized: boolean;
  /** The advertisement may be so wide. Its height follows from that. */
  width: number;
  onLoaded: (size: { width: number; height: number }) => void;
  onFailed: () => void;
}
