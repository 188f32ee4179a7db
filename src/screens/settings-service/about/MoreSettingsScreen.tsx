/*
 * Shows the secondary settings as cards of rows: sharing, legal texts, web site, update check and
 * feedback. moreRows picks the rows and their grouping from the edition's key, the web site and
 * the look, and moreTitles gives their texts. A press runs the row's entry in actions, which
 * navigates, opens the site or deals with the update. The update row depends on one comparison
 * between the version in the store and that of the running build.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Config } from '../../../base/config';
import { needUpdateVersion } from '../../../base/numbers';
import type { ScreenProps } from '../../../base/routes';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { openLink } from '../../../platform/system';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/look/Card';
import { lookStyles } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Row } from '../../../ui/look/Row';
import { useToast } from '../../../ui/look/useToast';
import AppUpdateModal from '../AppUpdateModal';
import { type MoreRow, moreRows, moreTitles } from './moreRows';

export default function MoreSettingsScreen({ navigation }: ScreenProps<'/setting/more'>) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const look = useLook();
  const styles = useStyles();
  const hasUpdate = useAppSelector(({ app }) => needUpdateVersion(app.lastVersion, Config.VERSION_NAME));
  const [isOffering, setOffering] = useState(false);
  const { officialWebsite } = AppTheme.websiteUrl;

  // The Record type asks for an action per MoreRow, so a row added to moreTitles does not compile
  // until it gets one here.
  const actions: Record<MoreRow, () => void> = {
    share: () => navigation.navigate('/setting/share'),
    terms: () => navigation.navigate('/login/terms'),
    privacy: () => navigation.navigate('/login/privacyPolicy'),
    website: () => openLink(officialWebsite),
    // The dialog opens only when there is an update to offer; otherwise a toast answers the press.
    update: () => (hasUpdate ? setOffering(true) : toast(t('directConnection.quickSetting.alreadyTheLatestVersion'))),
    feedback: () => navigation.navigate('/setting/feedback'),
  };
  // The new look marks an update with a dot in place of the text. In the classic look, or with no
  // update, the row shows version as its value.
  const hasDot = hasUpdate && look === 'new';
  // This text also labels the dot for screen readers, since the dot itself says nothing.
  const version = hasUpdate ? t('newVersionFound') : `v${Config.VERSION_NAME}`;

  return (
    <Page>
      {moreRows(Config.HEADER_KEY, officialWebsite, look).map((rows) => (
        <Card key={rows[0]} hasRows>
          {rows.map((row, place) => (
            <View key={row} style={styles.row}>
              <Row
                title={t(moreTitles[row])}
                value={row === 'update' && !hasDot ? version : undefined}
                hasLine={look === 'classic' && place < rows.length - 1}
                onPress={actions[row]}
              />
              {row === 'update' && hasDot && <View role="img" aria-label={version} style={styles.dot} />}
            </View>
          ))}
        </Card>
      ))}
      <AppUpdateModal visible={isOffering} isNewUI={look === 'new'} onBackdropPress={() => setOffering(false)} />
    </Page>
  );
}

/**
 * The dot lies over the row, so pointerEvents 'none' lets a press on it reach the row beneath.
 */
const useStyles = lookStyles((colors) => ({
  row: { justifyContent: 'center' },
  dot: { position: 'absolute', right: 30, width: 8, height: 8, borderRadius: 4, backgroundColor: colors.danger, pointerEvents: 'none' },
}));
