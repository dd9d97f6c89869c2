import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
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
import { deleteFile, writeTemporaryFile } from "@/platform/files";
import { fetch } from "@/platform/http";
import { createUuid } from "@/platform/ids";
import { PdfView } from "@/platform/pdf_view";

export function PdfPage({ url }: { url: string }) {
  const closePage = useClosePage();
  const [path, setPath] = useState<string>();
  const [hasFailed, setHasFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: every attempt loads it anew
  useEffect(() => {
    let isLeft = false;
    let file: string | undefined;
    const load = async () => {
      const document = await download(url);
      if (isLeft) return;
      file = await writeTemporaryFile(`${createUuid()}.pdf`, document);
      if (isLeft) await deleteFile(file);
      else setPath(file);
    };
    load().catch(() => !isLeft && setHasFailed(true));
    return () => {
      isLeft = true;
      if (file) void deleteFile(file);
    };
  }, [url, attempt]);

  const retry = () => {
    setHasFailed(false);
    setPath(undefined);
    setAttempt(attempt + 1);
  };

  usePageTitle("PDF");
  return (
    <View style={styles.page}>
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
        <PdfView path={path} onFailed={() => setHasFailed(true)} />
      )}
    </View>
  );
}

/** An error page that calls itself a good answer isn't a document. */
async function download(url: string): Promise<Uint8Array<ArrayBuffer>> {
  const answer = await fetch(url);
  const content = new Uint8Array(await answer.arrayBuffer());
  const isPdf = String.fromCharCode(...content.subarray(0, 1024)).includes("%PDF-");
  if (!answer.ok || !isPdf) throw new Error(`This is no document: ${answer.status}`);
  return content;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  close: { marginLeft: -12 },
});
