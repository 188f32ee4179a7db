export type Download = {
  headers?: Record<string, string>;
  /** From 0 to 1; not called when the server does not tell the size. */
  onProgress?(part: number): void;
  signal?: AbortSignal;
};
