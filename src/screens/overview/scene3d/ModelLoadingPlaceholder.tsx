/*
 * Shows a still image with a spinner over it, either in the normal layout or, with absolute,
 * stretched over its parent.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Spinner } from '../../../ui/shared/progress/Spinner';
import { SCENE_HEIGHT } from './constants';

/** The house as a still picture, where the scene will put it. */
export const ModelLoadingPlaceholder = ({ absolute = false }: { absolute?: boolean }) => (
  <View style={[styles.box, absolute && StyleSheet.absoluteFill]}>
    <Image source={require('../../../assets/forNewUI/station/Still.png')} resizeMode="contain" style={styles.still} />
    <View style={styles.spinner}>
      <Spinner size={30} color="#ffffff" />
    </View>
  </View>
);

/**
 * Touches pass through the box, so the gesture layer of the scene beneath still gets them while
 * this covers it.
 */
const styles = StyleSheet.create({
  box: { height: SCENE_HEIGHT, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  still: { width: '100%', maxWidth: 400, height: SCENE_HEIGHT },
  spinner: { position: 'absolute', padding: 14, borderRadius: 12, backgroundColor: 'rgba(0, 0, 0, 0.55)' },
});
