import { BarcodeDetector, type BarcodeFormat, prepareZXingModule } from 'barcode-detector';
import { Asset } from 'expo-asset';
import decoder from 'zxing-wasm/reader/zxing_reader.wasm';

// Without this the bar code reader, also that of the camera view, loads its decoder from a public address.
prepareZXingModule({ overrides: { locateFile: () => Asset.fromModule(decoder as unknown as number).uri } });

export async function read(picture: Blob, formats?: BarcodeFormat[]): Promise<string[]> {
  const found = await new BarcodeDetector(formats && { formats }).detect(picture);
  return found.map(({ rawValue }) => rawValue);
}
