/** Texts that outlive the process. They are read at once; a write is done when its promise is. */
export interface TextStore {
  read(key: string): string | undefined;
  write(key: string, value: string): Promise<void>;
  delete(key: string): void;
  keys(): readonly string[];
}
