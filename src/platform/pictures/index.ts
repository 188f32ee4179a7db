import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { type ImagePickerOptions, launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import type { PickOptions, Pictures } from './types';

export type { PickOptions, Picture } from './types';

const asked = ({ crop = false, aspect, base64 = false, limit = 1, quality = 0.8 }: PickOptions = {}): ImagePickerOptions => ({
  mediaTypes: 'images',
  allowsEditing: crop && limit === 1,
  aspect,
  allowsMultipleSelection: limit > 1,
  selectionLimit: limit,
  base64,
  quality,
});

const told = ({ uri, width, height, base64 }: { uri: string; width: number; height: number; base64?: string | null }) => ({
  uri,
  width,
  height,
  ...(base64 && { base64: base64.replace(/^data:[^,]*,/, '') }),
});

export const pick: Pictures['pick'] = async (options) => ((await launchImageLibraryAsync(asked(options))).assets ?? []).map(told);

export const take: Pictures['take'] = async (options) => ((await launchCameraAsync(asked(options))).assets ?? []).map(told)[0];

export const shrink: Pictures['shrink'] = async ({ uri, width, height }, longest, quality = 0.7) => {
  const context = ImageManipulator.manipulate(uri);
  if (Math.max(width, height) > longest) context.resize(width >= height ? { width: longest } : { height: longest });
  const image = await context.renderAsync();
  return told(await image.saveAsync({ format: SaveFormat.JPEG, compress: quality, base64: true }));
};
