/*
 * Offers Wi-Fi and, where `hasLan` allows it, LAN as the way online, and calls back for the one
 * pressed. It knows no routes: the page around it passes `onWifi` and `onLan`, which lets pages
 * with different targets share it. The look decides the frame and the icon colour, not the
 * choices.
 */
import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { Button } from '../../ui/look/Button';
import { Card } from '../../ui/look/Card';
import { useColors } from '../../ui/look/colors';
import { useLook } from '../../ui/look/look';
import { Page } from '../../ui/look/Page';
import { useToast } from '../../ui/look/useToast';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { WaysPicture } from './pictures';
import { useLoggerRegisters } from './registers';
import { isLinked } from './shared/loggerLink';
import type { NetworkParams } from './shared/params';

type Props = { params: NetworkParams; onWifi: () => void; onLan: () => void };

/** Wi-Fi or LAN. Either leads on only while the logger is linked. */
export function MethodChoice({ params, onWifi, onLan }: Props) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const { accent, text } = useColors();
  const isNew = useLook() === 'new';
  const { hasLan } = useLoggerRegisters(params);
  // Builds a press handler, so the link is checked at the moment of the press and not while
  // rendering. A link lost while the page was open thus ends in a toast, and the page stays.
  const ifLinked = (open: () => void) => () => (isLinked(params.device) ? open() : toast(t('direct.bluetooth.disconnected')));
  const icon = (name: string, color: string) => <CustomIcon name={name} size={24} color={color} style={styles.icon} />;

  const choice = (
    <View style={isNew && styles.bare}>
      <View style={styles.picture}>
        <WaysPicture />
      </View>
      <Button title={t('WiFi')} icon={icon('icon_app_WiFi_24', '#fff')} onPress={ifLinked(onWifi)} />
      {hasLan && (
        <Button
          kind="secondary"
          title={t('LAN')}
          icon={icon('icon_app_LAN_24', isNew ? text : accent)}
          onPress={ifLinked(onLan)}
          style={styles.second}
        />
      )}
    </View>
  );
  // The new look sets the choice straight on the page with its own padding; otherwise a card that
  // fills the height surrounds it.
  return <Page>{isNew ? choice : <Card style={styles.card}>{choice}</Card>}</Page>;
}

const styles = StyleSheet.create({
  card: { flex: 1, marginBottom: 16 },
  bare: { padding: 32 },
  picture: { alignItems: 'center', marginTop: 100, marginBottom: 48 },
  second: { marginTop: 16 },
  icon: { marginRight: 8 },
});
