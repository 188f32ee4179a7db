import { BlurTargetView, BlurView } from 'expo-blur';
import { type ReactNode, useRef } from 'react';
import { StyleSheet, type View } from 'react-native';

/** Fills its parent with a picture behind dark frosted glass. Android blurs only a view that it is pointed to; without one it just tints. */
export function Frosted({ intensity, children }: { intensity: number; children: ReactNode }) {
  const picture = useRef<View>(null);
  return (
    <>
      <BlurTargetView ref={picture} style={StyleSheet.absoluteFill}>
        {children}
      </BlurTargetView>
      <BlurView blurTarget={picture} blurMethod="dimezisBlurView" intensity={intensity} tint="dark" style={StyleSheet.absoluteFill} />
    </>
  );
}
