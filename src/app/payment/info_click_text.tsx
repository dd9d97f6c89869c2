import { AppRouter } from "@/app/routing/app_router";
import { TextLink, type TextLinkProps } from "@/packages/zarnel_ui/buttons/text_links";
import { resized } from "@/packages/zarnel_ui/tokens/text_theme";

interface InfoClickTextProps extends Pick<TextLinkProps, "text" | "alignment"> {
  url: string;
  fontSize: number;
}

export const InfoClickText = ({ url, fontSize, ...link }: InfoClickTextProps) => (
  <TextLink
    {...link}
    onTap={() => AppRouter.openInExternalWebView(url)}
    style={resized("bodyMedium", fontSize)}
  />
);
