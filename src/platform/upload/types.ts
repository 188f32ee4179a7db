/** One file of a multipart body, as this platform sends it. */
export type FilePart = (uri: string) => Promise<{ value: Blob; name: string }>;
