import { FRAME_KIND } from '../link/firmware';
import { sealed } from '../link/frames';

/** How a file is cut: the two bytes that start each frame, and how much of the file the first frame and each further one carry. */
export type Packing = { magic: readonly [number, number]; headerSize: number; dataSize: number };

export const FORCED_PACKING: Packing = { magic: [0xfd, 0xfb], headerSize: 256, dataSize: 503 };
export const LOCAL_PACKING: Packing = { magic: [0xfd, 0xfc], headerSize: 32, dataSize: 512 };

const LAST_INDEX = 0xffff;

const frame = ({ magic }: Packing, kind: number, index: number, payload: Uint8Array) =>
  sealed([...magic, kind, index >>> 8, index & 0xff, payload.length >>> 8, payload.length & 0xff, ...payload]);

/**
 * The header frame, the full data frames, and one with the rest, which comes even when it is empty: it tells the end. Nothing for a
 * file that is shorter than its header or has more frames than can be numbered.
 */
export function dataPackage(file: Uint8Array, packing: Packing): Uint8Array[] | undefined {
  const { headerSize, dataSize } = packing;
  const lastIndex = Math.floor((file.length - headerSize) / dataSize);
  if (lastIndex < 0 || lastIndex > LAST_INDEX) return undefined;
  const frames = [frame(packing, FRAME_KIND.header, 0, file.subarray(0, headerSize))];
  for (let index = 0; index <= lastIndex; index++) {
    const from = headerSize + index * dataSize;
    frames.push(frame(packing, FRAME_KIND.data, index, file.subarray(from, from + dataSize)));
  }
  return frames;
}

export const activationFrame = () => frame(FORCED_PACKING, FRAME_KIND.activation, 0, new Uint8Array());
