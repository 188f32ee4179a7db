import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { decimalFormatter } from '../../../base/numbers';
import { type IncomePeriod, stationInComeVOList as income, userInfo } from '../../../base/records';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { useHeaderAction } from '../../../navigation/useHeaderAction';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { Empty } from '../../../ui/look/Empty';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { formatDateString } from '../../../ui/shared/dates/calendar';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { withoutLast } from './periods';

/** The income periods of the station being edited. They live in memory only. */
export default function ProfitSet({ navigation }: ScreenProps<'/common/profitSet'>) {
  const { t } = useI18nFormat();
  // The edit page changes the shared record and tells nobody: it is read at each return.
  useIsFocused();
  const periods = income.stationInComeVOList;
  const mayEdit = income.type === 'edit';
  const [isAsking, setAsking] = useState(false);
  const open = (type: 'add' | 'edit') => navigation.navigate('/common/profitSet/edit', { type });
  useHeaderAction(mayEdit && 'add', () => open('add'));
  const removeLast = () => {
    if (periods.length > 1) income.stationInComeVOList = withoutLast(periods);
    setAsking(false);
  };

  if (!periods.length) return <Empty />;
  return (
    <Page footer={mayEdit && <Button title={t('base.affirm')} onPress={navigation.goBack} />}>
      <Card hasRows>
        {periods.map((period, place) => {
          const isEditable = mayEdit && place === periods.length - 1;
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: two periods may begin on one day, and only the last one comes and goes
            <View key={place} style={styles.row}>
              <Terms {...period} />
              {isEditable && <Control glyph="icon_app_edit" label={t('base.edit')} onPress={() => open('edit')} />}
              {isEditable && place > 0 && <Control glyph="icon_app_delete_24" label={t('base.del')} onPress={() => setAsking(true)} />}
            </View>
          );
        })}
      </Card>
      <Confirm visible={isAsking} title={t('base.tip')} onConfirm={removeLast} onCancel={() => setAsking(false)}>
        {t('overView.deleteProfitSettingConfirm')}
      </Confirm>
    </Page>
  );
}

function Terms({ beginTime, endTime, eleValence, elePrice }: IncomePeriod) {
  const { t } = useI18nFormat();
  const day = (date: string) => formatDateString(date, 'day', userInfo.dateType);
  return (
    <View style={styles.terms}>
      <Text kind="title">{`${day(beginTime)}-${endTime ? day(endTime) : t('week.today')}`}</Text>
      <Text kind="label">{`${t('overView.unitProfit')}: ${decimalFormatter(eleValence)} ${income.currency}`}</Text>
      <Text kind="label">{`${t('overView.kWhPrice')}: ${decimalFormatter(elePrice)} ${income.currency}`}</Text>
    </View>
  );
}

const Control = ({ glyph, label, onPress }: { glyph: string; label: string; onPress: () => void }) => (
  <TouchableOpacity accessibilityRole="button" accessibilityLabel={label} hitSlop={8} onPress={onPress}>
    <CustomIcon name={glyph} size={22} color="#646464" />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 16 },
  terms: { flex: 1, gap: 4 },
});
