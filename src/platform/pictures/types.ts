export type Picture = { uri: string; width: number; height: number; base64?: string };
export type PickOptions = {
  /** Lets the user cut the picture first. */
  crop?: boolean;
  /** Width and height of the frame to cut. */
  aspect?: [number, number];
  base64?: boolean;
  /** How many may be picked; 1 when absent. */
  limit?: number;
  /** From 0 to 1. */
  quality?: number;
};
export type Pictures = {
  /** Photos of the album; an empty list when the user cancels. */
  pick(options?: PickOptions): Promise<Picture[]>;
  /** A photo by the camera (ask for the permission first); nothing when the user cancels. */
  take(options?: PickOptions): Promise<Picture | undefined>;
  /** A JPEG copy that is at most this wide and high. */
  shrink(picture: Picture, longest: number, quality?: number): Promise<Picture>;
};
