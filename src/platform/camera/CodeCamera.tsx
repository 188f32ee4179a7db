import { CameraView } from 'expo-camera';
import { View } from 'react-native';
import type { CodeCameraProps } from './types';

/** The live picture of the camera, reading codes. Ask for the permission first (`permissions`). */
export function CodeCamera({ codeTypes, onCode, torch = false, active = true, onError, style }: CodeCameraProps) {
  // Android frees the camera only when its view is gone.
  if (!active) return <View style={style} />;
  return (
    <CameraView
      style={style}
      enableTorch={torch}
      barcodeScannerSettings={{ barcodeTypes: codeTypes }}
      onBarcodeScanned={({ data, type }) => onCode(data, type)}
      onMountError={onError}
    />
  );
}
