import { type ComponentType, type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';

/**
 * One page of the gallery: a file in `sections/` with this as its default export. A component that exists in both looks
 * shows both.
 */
export type GallerySection = {
  title: string;
  Classic?: ComponentType;
  NewLook?: ComponentType;
};

/** A component with the name of what it shows. */
export function Sample({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.sample}>
      <Text style={styles.name}>{name}</Text>
      {children}
    </View>
  );
}

/** Closes what the user cannot close. */
export function CloseLater({ onTime }: { onTime: () => void }) {
  const latest = useRef(onTime);
  useEffect(() => {
    const timer = setTimeout(() => latest.current(), 1500);
    return () => clearTimeout(timer);
  }, []);
  return null;
}

const styles = StyleSheet.create({
  sample: { marginBottom: 20, gap: 6 },
  name: { fontSize: 11, color: '#8a8f98' },
});
