import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { Product } from "@/core/data/models/product";
import { locate } from "@/core/locator";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { AdBanner } from "@/platform/ad_banner";

/** The advertisement takes no room until it is there. */
export function BannerGoogleAd({ product }: { product: Product }) {
  const { width } = useScreenSize();
  const [size, setSize] = useState<{ width: number; height: number }>();
  const [hasFailed, setHasFailed] = useState(false);
  // The view keeps one advertisement for life, whatever changes around it.
  const [request] = useState(() => ({
    unitId: locate("environment").keys.vipAdUnitAndroidId,
    keywords: [product.title, ...(product.category?.subCategories ?? []).map(({ name }) => name)],
    contentUrl: product.shortlink ?? "",
    width,
  }));

  const [isPersonalized, setIsPersonalized] = useState<boolean>();
  useEffect(() => {
    const consent = locate("userRepository").getUserPrivacyConsent();
    void consent.then((given) => setIsPersonalized(given?.targeting === true));
  }, []);

  if (hasFailed || isPersonalized === undefined) return null;
  return (
    <View style={size ? [styles.banner, size] : styles.waiting}>
      <AdBanner
        {...request}
        isPersonalized={isPersonalized}
        onLoaded={setSize}
        onFailed={() => setHasFailed(true)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // The phone's view has its size from the start.
  waiting: { height: 0, overflow: "hidden" },
  banner: { marginTop: 8, backgroundColor: zarnelColorsPalette.white },
});
