/** A browser's files are objects: this gives one a path that ends in its name. */
export function pathOf(content: Blob, name: string): string {
  return `${URL.createObjectURL(content)}#/${name.replaceAll("/", "%2F")}`;
}

export const objectUrlOf = (path: string) => path.replace(/#.*$/, "");
