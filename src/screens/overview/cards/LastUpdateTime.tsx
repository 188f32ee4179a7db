/*
 * Prints a caption and the time of the last update, in the date format chosen in the app's state.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { UpdateTime } from '../../../core/cloud/stationRecords';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { lastUpdateText } from '../rules/lastUpdate';

/** When the data on show was measured. */
export const LastUpdateTime = memo(function LastUpdateTime({
  isNewUI = false,
  updateTimeProps,
}: {
  isNewUI?: boolean;
  /**
   * null and undefined are passed on as they are; lastUpdateText decides what to print for them.
   */
  updateTimeProps?: UpdateTime | null;
}) {
  const { t } = useI18nFormat();
  // Read from the store, so a change of format redraws the line even though memo sees the same
  // props.
  const datePattern = useAppSelector((state) => state.app.dateType);
  const color = isNewUI ? '#7F8489' : '#969696';
  return (
    <View style={styles.row}>
      <Text style={[styles.text, { color }]}>{t('overView.LastUpdated')}</Text>
      <Text style={[styles.text, { color }]}>{lastUpdateText(updateTimeProps, datePattern)}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 8, margin: 16 },
  text: { fontSize: 10, lineHeight: 14 },
});
