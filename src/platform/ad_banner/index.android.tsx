import { BannerAd, BannerAdSize, MobileAds } from "react-native-google-mobile-ads";
import type { AdBannerProps } from "./ad_banner_props";

export async function startAds(): Promise<void> {
  await MobileAds().initialize();
}

/** Shows nothing until an advertisement is loaded. */
export function AdBanner(props: AdBannerProps) {
  const { unitId, keywords, contentUrl, isPersonalized, width, onLoaded, onFailed } = props;
  return (
    <BannerAd
      unitId={unitId}
      size={BannerAdSize.ANCHORED_ADAPTIVE_BANNER}
      width={Math.floor(width)}
      requestOptions={{ keywords, contentUrl, requestNonPersonalizedAdsOnly: !isPersonalized }}
      onAdLoaded={onLoaded}
      onAdFailedToLoad={onFailed}
    />
  );
}
