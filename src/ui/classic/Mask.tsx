/*
 * Covers the parent with a translucent layer and centres in it the given children or, failing
 * those, a slowly appearing picture and text when `netInfoError` is set.
 */
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { NetworkLost } from '../../assets/images/EmptyPictures';
import { useI18nFormat } from '../../i18n';
import { myStyleSheet } from '../../theme/style';

type Props = { netInfoError?: boolean; children?: ReactNode };

/** A dark layer over its parent, with its children or the picture of a lost network. */
export function Mask({ netInfoError, children }: Props) {
  const { t } = useI18nFormat();
  const lost = netInfoError && (
    <>
      <Animated.View entering={FadeIn.duration(1500)}>
        <NetworkLost size={100} dark />
      </Animated.View>
      <Text style={styles.text}>{t('NetworkError')}</Text>
    </>
  );
  // Only null or undefined children give way to the error picture; `false` hides it too. With
  // neither, the dark layer is still drawn, so the caller removes it by not rendering the
  // component.
  return <Animated.View style={styles.mask}>{children ?? lost}</Animated.View>;
}

const styles = myStyleSheet.create({
  mask: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    zIndex: 999999,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,.6)',
  },
  text: { color: '#ffffff', fontSize: 14, fontWeight: 'bold', textAlign: 'center', marginHorizontal: 24 },
});
