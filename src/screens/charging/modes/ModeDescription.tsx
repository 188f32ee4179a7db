/*
 * Describes a charging mode with a translated text and a drawing fetched as SVG source. The
 * drawing's address is built from locale, look and area, and `useAnswer` loads it through
 * `fetchDrawing`. A press on the picture opens the same source enlarged in a turned modal, and a
 * press there closes it.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { getH5Url } from '../../../base/config';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { TurnedModal } from '../../../ui/charts/TurnedScreen';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';

export const DESCRIPTIONS = {
  Green: { title: 'charging.des.greenTitle', text: 'charging.des.greenDes1Optimize', file: 'app-green-mode.svg' },
  Fast: { title: 'charging.des.fastTitleOptimize', text: 'charging.des.fastDes1Optimize', file: 'app-fast-eco.svg' },
};
/**
 * Taken from the keys, so a new entry above widens the type by itself.
 */
export type DescribedMode = keyof typeof DESCRIPTIONS;

/** Empty when there is no drawing: the text says enough by itself. */
async function fetchDrawing(address: string) {
  // A failed request and an error status both end as an empty text, so the caller sees an answer
  // and not a failure.
  const text = await fetch(address)
    .then((reply) => (reply.ok ? reply.text() : ''))
    .catch(() => '');
  // A successful reply may still be something else, such as an HTML page, so the content is
  // checked too.
  return text.includes('<svg') ? text : '';
}

/** What a mode does, with a picture that opens in full screen. */
export function ModeDescription({ mode }: { mode: DescribedMode }) {
  const { t } = useI18nFormat();
  const look = useLook();
  const window = useWindowDimensions();
  const locale = useAppSelector(({ app }) => app.locale);
  const area = useAppSelector(({ app }) => (app.defaultSite ? app.defaultSite.area : undefined));
  const [isFull, setFull] = useState(false);
  const { text, file } = DESCRIPTIONS[mode];
  // For the new look and `Green` the path is `/charging/`, the locale, then
  // `/newUI/app-green-mode.svg`.
  const { value: xml } = useAnswer(getH5Url(`/charging/${locale}${look === 'new' ? '/newUI' : ''}/${file}`, area), { load: fetchDrawing });
  const close = () => setFull(false);
  // While `xml` is undefined the picture's 160 units stay reserved, so the text below or around
  // does not jump when it arrives; an empty `xml` gives the space up. In full screen the window's
  // sides are swapped: 400 by 800 gives a drawing 680 wide and 340 high.
  return (
    <View style={styles.entry}>
      <Text color={look === 'new' ? 'label' : 'text'}>{t(text)}</Text>
      <View style={xml !== '' && styles.picture}>
        {!!xml && (
          <Pressable accessibilityRole="button" accessibilityLabel={t('chart.fullScreen')} onPress={() => setFull(true)}>
            <SvgXml xml={xml} width="100%" height={styles.picture.height} />
          </Pressable>
        )}
      </View>
      <TurnedModal look={look} visible={isFull} isFading edge={10} onClose={close}>
        <Pressable onPress={close} style={styles.full}>
          <SvgXml xml={xml || null} width={window.height * 0.85} height={window.width * 0.85} />
        </Pressable>
      </TurnedModal>
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { gap: 16, paddingBottom: 16 },
  picture: { height: 160 },
  full: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
