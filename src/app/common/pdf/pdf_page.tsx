import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { t } from "@/app/common/t";
import { useClosePage } from "@/app/routing/use_page";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { icons } from "@/packages/zarnel_ui/icons";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { writeTemporaryFile } from "@/platform/files";
import { fetch } from "@/platform/http";
import { PdfView } from "@/platform/pdf_view";

/** Shows a document of the web, from a file that the next one replaces. */
export function PdfPage({ url }: { url: string }) {
  const closePage = useClosePage();
  const { bottom } = useSafeAreaInsets();
  const [path, setPath] = useState<string>();
  const [hasFailed, setHasFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every attempt loads it anew
  useEffect(() => {
    let isLeft = false;
    download(url).then(
      (file) => !isLeft && setPath(file),
      () => !isLeft && setHasFailed(true),
    );
    return () => {
      isLeft = true;
    };
  }, [url, attempt]);

  const retry = () => {
    setHasFailed(false);
    setAttempt(attempt + 1);
  };

  usePageTitle("PDF");
  return (
    <View style={[styles.page, { paddingBottom: bottom }]}>
      <ZAppBar
        hasBackButton={false}
        isTitleCentred={false}
        title={
          <IconButton
            icon={icons.close}
            label={t("close")}
            size={zThemeData.appBarTheme.icon.size}
            color={zThemeData.appBarTheme.icon.color}
            rippleColor={material.ripple.light}
            onPress={() => closePage()}
            style={styles.close}
          />
        }
      />
      {hasFailed ? (
        <RetryBlock message="something_went_wrong" onRetry={retry} />
      ) : path === undefined ? (
        <CentredSpinner />
      ) : (
        <PdfView path={path} />
      )}
    </View>
  );
}

async function download(url: string): Promise<string> {
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`The document can't be had: ${answer.status}`);
  return writeTemporaryFile("pdf-file.pdf", new Uint8Array(await answer.arrayBuffer()));
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  close: { marginLeft: -12 },
});
