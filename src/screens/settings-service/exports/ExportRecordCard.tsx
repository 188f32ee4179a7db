/*
 * Shows one export record with its object, day and status, and the buttons that its status allows.
 * The status table supplies the text, the colour and the list of actions, so this card holds no
 * rules of its own. A press only reports the action to the parent, which does the work.
 */
import { StyleSheet, View } from 'react-native';
import type { ExportRecord } from '../../../core/cloud/serviceApi';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { IconButton } from '../../../ui/classic/IconButton';
import { Card } from '../../../ui/look/Card';
import { Fact } from '../../../ui/look/Fact';
import { Text } from '../../../ui/look/Text';
import { type ExportAction, exportDay, exportStatusMap } from './exportRules';

/**
 * Spread straight into `IconButton`, so the field names must be those of its props, and each
 * `ExportAction` needs an entry.
 */
const buttons = {
  retry: { icon: 'icon_app_refresh_24', label: 'base.retry' },
  open: { icon: 'icon_app_download_24', label: 'export.open' },
  delete: { icon: 'icon_app_delete_24', label: 'base.del' },
};

export function ExportRecordCard({ item, onAction }: { item: ExportRecord; onAction: (action: ExportAction) => void }) {
  const { t } = useI18nFormat();
  const dateType = useAppSelector(({ app }) => app.dateType);
  // Undefined for a status the table doesn't know; the card then shows the label without a value
  // and no buttons. A waiting record has an empty action list, and the `!!` below turns its length
  // of 0 into false, since React Native can't render a bare 0 inside a `View`.
  const status = exportStatusMap.get(item.reportStatus);
  return (
    <View role="listitem">
      <Card title={item.reportName || '--'}>
        <Fact label={t('export.object')} value={item.exportObject} />
        <Fact label={t('directConnection.autoTest.generationTime')} value={exportDay(item.createDate, dateType)} />
        <View style={styles.status}>
          <Text kind="label">{t('report.status')}</Text>
          {status && <Text style={{ color: status.color }}>{t(status.text)}</Text>}
        </View>
        {!!status?.actions.length && (
          <View style={styles.buttons}>
            {status.actions.map((action) => (
              <IconButton key={action} {...buttons[action]} action="export_records" onPress={() => onAction(action)} />
            ))}
          </View>
        )}
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  status: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 6 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 4, marginRight: -10, marginBottom: -10 },
});
