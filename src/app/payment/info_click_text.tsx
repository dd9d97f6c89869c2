import { AppRouter } from "@/app/routing/app_router";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { resized } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText, type ZTextProps } from "@/packages/zarnel_ui/z_text";

interface InfoClickTextProps extends Pick<ZTextProps, "style"> {
  text: string;
  url: string;
  fontSize: number;
}

export function InfoClickText({ text, url, fontSize, style }: InfoClickTextProps) {
  return (
    <ZText style={style}>
      <LinkTextSpan
        text={text}
        onTap={() => AppRouter.openInExternalWebView(url)}
        style={resized("bodyMedium", fontSize)}
      />
    </ZText>
  );
}
