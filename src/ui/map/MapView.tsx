/*
 * Shows a map page inside a web frame and talks to it by messages. The page's HTML is loaded
 * first; once the page says it is ready, it is sent the style, token, language and pin, and it
 * answers that the map is drawn or has failed. Until then a plain ground with the same pin covers
 * the frame. After a failure the frame is removed, and a retry goes back to `opening`, which
 * mounts a new one.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { buildSettings } from '../../base/config';
import { useAppSelector } from '../../core/store';
import { useI18nFormat } from '../../i18n';
import { WebFrame, type WebFrameHandle } from '../../platform/webframe';
import { Button } from '../look/Button';
import { PIN, type Pin, type Point, type ToApp, type ToPage } from './messages';

type Props = {
  /** The camera goes to each new one. */
  pin: Pin;
  /**
   * Gets longitude first, with the longitude wrapped into -180 to 180. A tap does not move the
   * pin; that takes a new `pin` from the caller.
   */
  onTap: (point: Point) => void;
};

/** A map that fills its parent. Until it is drawn, and where it cannot be, the pin stands on an empty ground. */
export function MapView({ pin, onTap }: Props) {
  const { t } = useI18nFormat();
  const language = useAppSelector(({ app }) => app.locale);
  const [html, setHtml] = useState<string>();
  const [state, setState] = useState<'opening' | 'drawn' | 'failed'>('opening');
  const frame = useRef<WebFrameHandle>(null);

  // Runs at mount and again after a retry. HTML from an earlier load is still in state, so the new
  // frame need not wait for this import.
  useEffect(() => {
    if (state !== 'opening') return;
    import('./map.page.json').then(
      (page) => setHtml(page.html),
      () => setState('failed'),
    );
  }, [state]);
  // Compares by identity, so an equal pin in a new object is sent again. A pin that comes before
  // the map is open is dropped by the page, which loses nothing: `open` carries the current one.
  useEffect(() => frame.current?.send({ type: 'pin', pin } satisfies ToPage), [pin]);

  const receive = (message: ToApp) => {
    const { mapStyle: style, mapToken: token } = buildSettings;
    if (message.type === 'ready') frame.current?.send({ type: 'open', style, token, language, pin } satisfies ToPage);
    else if (message.type === 'tap') onTap(message.point);
    else if (message.type === 'drawn' || message.type === 'failed') setState(message.type);
  };

  return (
    <View style={StyleSheet.absoluteFill}>
      {!!html && state !== 'failed' && (
        <WebFrame
          ref={frame}
          html={html}
          title="map"
          onMessage={(message) => receive(message as ToApp)}
          onError={() => setState('failed')}
          style={styles.frame}
        />
      )}
      {state !== 'drawn' && (
        <View style={[StyleSheet.absoluteFill, styles.ground]}>
          <View style={styles.above}>
            <Svg width={PIN.width} height={PIN.height}>
              <Path d={PIN.path} fill={PIN.color} fillRule="evenodd" />
            </Svg>
          </View>
          <View style={styles.below}>
            {!!pin.text && <Text style={styles.bubble}>{pin.text}</Text>}
            {state === 'failed' && (
              <View style={styles.failure}>
                <Text style={styles.message}>{t('station.mapFailed')}</Text>
                <Button title={t('base.retry')} onPress={() => setState('opening')} />
              </View>
            )}
          </View>
        </View>
      )}
    </View>
  );
}

/**
 * `above` and `below` share the height equally, which puts the foot of the drawn pin at the
 * centre, where the map opens with its own marker.
 */
const styles = StyleSheet.create({
  frame: { flex: 1 },
  ground: { alignItems: 'center', backgroundColor: '#E8EAE4' },
  above: { flex: 1, justifyContent: 'flex-end' },
  below: { flex: 1, alignItems: 'center' },
  failure: { width: 240, gap: 12, marginTop: 28 },
  message: { color: '#555', fontSize: 14, textAlign: 'center' },
  bubble: {
    maxWidth: 240,
    marginTop: 4,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: 6,
    backgroundColor: '#fff',
    color: '#111',
    fontSize: 12,
    fontWeight: 'bold',
    textAlign: 'center',
  },
});
