import { parseDocument } from "htmlparser2";

type Node = ReturnType<typeof parseDocument>["children"][number];

export interface Run {
  readonly text: string;
  readonly bold?: boolean;
  readonly italic?: boolean;
  readonly small?: boolean;
  readonly underline?: boolean;
  readonly strike?: boolean;
  /** A web, mail or phone address, or the name of a place within the page ("#terms"). */
  readonly link?: string;
}

/** A paragraph, heading or list entry. */
export interface Block {
  readonly runs: readonly Run[];
  readonly marker?: string;
  readonly depth: number;
}

type Look = Omit<Run, "text">;

const looks: Record<string, Look> = {
  b: { bold: true },
  strong: { bold: true },
  i: { italic: true },
  em: { italic: true },
  u: { underline: true },
  ins: { underline: true },
  s: { strike: true },
  del: { strike: true },
  small: { small: true },
  ...Object.fromEntries(["h1", "h2", "h3", "h4", "h5", "h6"].map((tag) => [tag, { bold: true }])),
};

const blockTags = new Set(["p", "div", "ul", "ol", "li", "h1", "h2", "h3", "h4", "h5", "h6"]);
const silentTags = new Set([
  "script",
  "style",
  "head",
  "title",
  "template",
  "iframe",
  "object",
  "svg",
]);

/** Reads the few tags that format a text. Any other tag leaves only its text, and some not even that. */
export function readHtml(html: string): Block[] {
  const blocks: Block[] = [];
  let runs: Run[] = [];
  let marker: string | undefined;

  const endBlock = (depth: number) => {
    const tidy = withoutOuterSpace(runs);
    if (tidy.length > 0) {
      blocks.push({ runs: tidy, marker, depth });
      marker = undefined;
    }
    runs = [];
  };

  const addText = (text: string, look: Look) => {
    const previous = runs.at(-1)?.text ?? "\n";
    const collapsed = text.replace(/[ \t\r\n\f]+/g, " ");
    const added = /[ \n]$/.test(previous) ? collapsed.replace(/^ /, "") : collapsed;
    if (added) runs.push({ ...look, text: added });
  };

  const read = (nodes: readonly Node[], look: Look, depth: number, list?: { count?: number }) => {
    for (const node of nodes) {
      if (node.type === "text") {
        addText(node.data, look);
      } else if (node.type === "tag" && !silentTags.has(node.name)) {
        const { name, attribs, children } = node;
        if (name === "br") {
          runs.push({ ...look, text: "\n" });
          continue;
        }
        const inner = { ...look, ...looks[name], ...(name === "a" && linkTo(attribs.href)) };
        if (!blockTags.has(name)) {
          read(children, inner, depth, list);
          continue;
        }
        endBlock(depth);
        if (name === "li") marker = list?.count === undefined ? "•" : `${++list.count}.`;
        if (name === "ul") read(children, inner, depth + 1, {});
        else if (name === "ol") read(children, inner, depth + 1, { count: 0 });
        else read(children, inner, depth, list);
        endBlock(depth);
      }
    }
  };

  read(parseDocument(html).children, {}, 0);
  endBlock(0);
  return blocks;
}

function linkTo(address = ""): Look {
  const link = address.trim();
  return /^(https?:|mailto:|tel:|#)/i.test(link) ? { link } : {};
}

function withoutOuterSpace(runs: readonly Run[]): readonly Run[] {
  const tidy = [...runs];
  while (tidy.length > 0 && !tidy.at(-1)?.text.trim()) tidy.pop();
  const last = tidy.pop();
  return last ? [...tidy, { ...last, text: last.text.trimEnd() }] : [];
}
