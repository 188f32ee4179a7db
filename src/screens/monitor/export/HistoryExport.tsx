/*
 * Shows the form for ordering a parameter file: a date range, check boxes by group, and a footer
 * with the select-all box and the submit button. The state lives in useHistoryExport; each box
 * gets its tick and its tap handler from boxOf, which takes a single field, the options of a group
 * or the whole list. Once an order has gone through, isOrdered opens the note, which leads on to
 * the export records or back.
 */
import { Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useIsStaff } from '../../../core/session/rights';
import { i18nFormat, useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { useColors } from '../../../ui/look/colors';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { usePress } from '../../../ui/shared/press/usePress';
import { permissionsAction } from '../../../ui/shared/rights/permissions';
import { ExportDateRange } from './ExportDateRange';
import type { Tick } from './selection';
import { type ExportParams, useHistoryExport } from './useHistoryExport';

/**
 * Declaration merging adds this path and its parameters to the shared RouteParams interface.
 */
declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/history-export': ExportParams;
  }
}

/** Orders a file of a device's running parameters. The cloud builds it, and lists it among the export records. */
export default function HistoryExport({ navigation, route }: ScreenProps<'/station/device/history-export'>) {
  const { t } = useI18nFormat();
  // Without route params there are no groups, so the list is empty, the count is 0 and submit ends
  // at its first toast.
  const { groups, all, count, boxOf, today, range, setRange, submit, isBusy, isOrdered, closeNote } = useHistoryExport(
    route.params ?? { sn: '' },
  );
  // Builds a press handler instead of acting at once, so that both buttons of the note hide it
  // first and navigate second.
  const leave = (go: () => void) => () => {
    closeNote();
    go();
  };
  // The menus of owners and visitors do not lead to the files.
  const isStaff = useIsStaff();
  // Serves as a separator: the note is split at this text, and the text is put back in bold before
  // each piece but the first. With place "Files", "See Files now" becomes "See ", bold "Files", "
  // now". A note that lacks it stays one plain piece.
  const place = t('export.pop.location');
  const note = isStaff ? t('export.pop.des1') : i18nFormat('export.pop.owner', { button: t('export.vewNow') });
  // tickOf calls an empty list fully ticked (0 of 0), so count > 0 keeps this box clear when there
  // are no fields. The comparison with true also turns 'mixed' into false: this box shows no
  // partial state, unlike those of the groups.
  const footer = (
    <>
      <CheckRow {...boxOf(all)} tick={count > 0 && boxOf(all).tick === true} label={t('base.checkAll')} style={styles.all}>
        <Text color="hint" style={styles.name}>
          {i18nFormat('paramsSelect.selected', { count })}
        </Text>
        <Text>{t('base.checkAll')}</Text>
      </CheckRow>
      <Button title={t('export.exportTitle')} action={permissionsAction.device_export} loading={isBusy} onPress={submit} />
    </>
  );
  return (
    <Page footer={footer}>
      <Card contentStyle={styles.card}>
        <ExportDateRange value={range} today={today} onChange={setRange} />
      </Card>
      <Card contentStyle={styles.card}>
        {groups.map(({ group, name, options }) => (
          <Fragment key={group}>
            <CheckRow {...boxOf(options)} label={name}>
              <Text style={[styles.name, styles.bold]}>{name}</Text>
            </CheckRow>
            {options.map((field) => {
              // A header "Power" with unit "kW" reads "Power (kW)"; an empty unit leaves the
              // header alone. The same text is the accessibility label.
              const label = field.unit ? `${field.header} (${field.unit})` : field.header;
              return (
                <CheckRow key={field.key} {...boxOf([field])} label={label} style={styles.field}>
                  <Text style={styles.name}>{label}</Text>
                </CheckRow>
              );
            })}
          </Fragment>
        ))}
      </Card>
      <Confirm
        visible={isOrdered}
        title={t('base.tip')}
        confirmText={t('export.vewNow')}
        cancelText={t('message.close')}
        onConfirm={leave(() => navigation.replace('/setting/export-record'))}
        onCancel={leave(navigation.goBack)}
      >
        <Text kind="label">
          {note.split(place).map((piece, index) => (
            <Fragment key={piece}>
              {index > 0 && <Text style={styles.bold}>{place}</Text>}
              {piece}
            </Fragment>
          ))}
        </Text>
      </Confirm>
    </Page>
  );
}

type RowProps = { tick: Tick; label: string; onPress: () => void; style?: StyleProp<ViewStyle>; children: ReactNode };

/**
 * Keeps no state of its own: the tick comes from the caller, and a tap anywhere on the row only
 * calls onPress.
 */
function CheckRow({ tick, label, onPress, style, children }: RowProps) {
  const colors = useColors();
  // 'mixed' is a truthy string, so it has to be tested before the plain truth check, or a partly
  // ticked group would show as checked.
  const mark = tick === 'mixed' ? 'indeterminate' : tick ? 'checked' : 'uncheck';
  return (
    <TouchableOpacity
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      aria-checked={tick}
      onPress={usePress(onPress)}
      style={[styles.row, style]}
    >
      {children}
      <CustomIcon name={`icon_app_rect-${mark}_18`} size={20} color={tick ? colors.accent : colors.hint} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 6 },
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  field: { paddingLeft: 16 },
  all: { minHeight: 32, paddingHorizontal: 16 },
  name: { flex: 1 },
  bold: { fontWeight: 'bold' },
});
