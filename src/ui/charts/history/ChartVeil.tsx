/*
 * Lays a spinner, a note or a retry button over a chart as long as none of its points has a value.
 * It reads the state of the history and holds none itself; a press on the button calls the
 * history's refresh.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { lookStyles, useColors } from '../../look/colors';
import { Text } from '../../look/Text';
import { Spinner } from '../../shared/progress/Spinner';
import type { History } from './useHistory';

type ChartState = Pick<History, 'chart' | 'isLoading' | 'hasFailed' | 'refresh'>;

/**
 * A null point, a missing value and "--" all count as no value, but 0 is one.
 */
const hasValues = ({ chart }: ChartState) => chart.chartData?.some(({ data }) => data?.some((point) => (point?.value ?? '--') !== '--'));

/** Over a chart without values: why it has none. */
export function ChartVeil({ history }: { history: ChartState }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const styles = useStyles();
  const { isLoading, hasFailed, refresh } = history;
  if (hasValues(history)) return null;
  const reason = () => {
    // Asked before the failure, so that a running retry shows the spinner and not the old error.
    if (isLoading) return <Spinner size={30} color={colors.accent} />;
    if (!hasFailed)
      return (
        <Text kind="label" style={styles.note}>
          {t('noData')}
        </Text>
      );
    return (
      <Pressable accessibilityRole="button" onPress={refresh} style={styles.note}>
        <Text kind="label">{t('base.loadFailed')}</Text>
        <Text color="accent">{t('base.retry')}</Text>
      </Pressable>
    );
  };
  return <View style={[StyleSheet.absoluteFill, styles.veil]}>{reason()}</View>;
}

/**
 * With "box-none" the veil lets touches through to the chart, while the retry button still takes
 * its own.
 */
const useStyles = lookStyles((colors, look) => ({
  veil: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  note: {
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: look === 'new' ? colors.fill : colors.card,
  },
}));
