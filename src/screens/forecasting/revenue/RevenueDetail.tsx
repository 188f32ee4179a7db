/*
 * Shows what one inverter has earned in a chosen period: a card with the sum and its two parts,
 * and a chart below. A single history object drives both. Its loader makes one request and keeps
 * the answer in two forms, the chart series and the whole reply, so the figures and the chart come
 * from the same data. The date bar changes the period in that history, and the title follows it.
 */
import { useState } from 'react';
import { Pressable, useWindowDimensions, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { StationApi } from '../../../core/cloud/stationApi';
import type { RevenueReply } from '../../../core/cloud/stationRecords';
import { useAppSelector } from '../../../core/store';
import { i18nFormat, useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { AppTheme } from '../../../theme';
import { HistoryDateBar } from '../../../ui/charts/history/controls';
import { periodAround, useStationToday } from '../../../ui/charts/history/period';
import { useHistory } from '../../../ui/charts/history/useHistory';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { Popover } from '../../../ui/newui/Popover';
import type { DateKind } from '../../../ui/shared/dates/calendar';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ForecastCard } from '../ForecastCard';
import { revenueChart } from './revenueChart';

/**
 * Merges the route into the shared RouteParams interface, which is how ScreenProps knows its
 * parameters.
 */
declare module '../../../base/routes' {
  interface RouteParams {
    RevenueDetail: { sn?: string; date?: string; dateType: DateKind; isShare?: boolean };
  }
}

/**
 * The keys have to match the kinds of period, since the title is looked up by the dateType of the
 * history.
 */
const TITLES = { day: 'AIMode.dailyRevenue', month: 'AIMode.monthlyRevenue', year: 'AIMode.yearlyRevenue', toDate: 'AIMode.totalRevenue' };

/** What an inverter has earned in a day, a month, a year or all its life. */
export default function RevenueDetail({ navigation, route }: ScreenProps<'RevenueDetail'>) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  // The chart gets what 530 units of other content leave of the window, but at least 200: a height
  // of 800 gives 270, while 700 would give 170 and is raised to 200.
  const window = useWindowDimensions();
  const locale = useAppSelector(({ app }) => app.locale);
  const { sn = '', date, dateType = 'day', isShare = false } = route.params ?? {};
  const today = useStationToday();
  // Opens on the date of the route, or on today if that is missing or empty. Later changes of the
  // period live in the history, not in the route.
  const history = useHistory(sn || undefined, {
    start: periodAround(date || today, dateType),
    onFocus: true,
    draw: revenueChart,
    async load(_, query) {
      const totals = await StationApi.getProfileData({ deviceSN: sn, ...query });
      // The series are spread to the top level, where the chart reads them, and the cards read the
      // whole reply under totals. An empty reply is passed on as it is, because reading echartResp
      // from null would throw.
      return totals && { ...totals.echartResp, totals };
    },
  });
  useHeaderButton({
    icon: 'icon_app_tariff_24',
    newIcon: 'icon_app_tariff_24',
    label: t('AIMode.extraCharge'),
    onPress: () => navigation.navigate('/screens/paramsController/IntelligentMode/AdvancedExtraCharge', { sn, isShare }),
  });
  // Undefined until there is a reply, so the amounts below read it with ?. and the card can be
  // drawn before the load ends.
  const totals = history.reply?.totals;
  // The two overrides must come after the spread, or the history's own value and waiting state
  // would win.
  return (
    // The date bar stays whatever the load does.
    <Page source={{ ...history, value: true, isWaiting: false }}>
      {() => (
        <>
          <Card contentStyle={styles.totals}>
            <HistoryDateBar history={history} />
            <View style={styles.row}>
              <Text kind="title" style={[styles.title, styles.lit]}>
                {i18nFormat(TITLES[history.period.dateType], { newline: locale === 'zh' ? '' : ' ' })}
              </Text>
              <Explanation />
              <Text style={[styles.profit, styles.lit]}>
                <NumberFormatter value={totals?.profile} />
                <Text style={styles.lit}> {totals?.profileUnit}</Text>
              </Text>
            </View>
            <View style={styles.parts}>
              <Amount totals={totals} field="saveCosts" />
              <View style={styles.plus}>
                <CustomIcon name="icon_app_add_24" size={20} color={colors.accent} />
              </View>
              <Amount totals={totals} field="salesRevenue" />
            </View>
          </Card>
          <ForecastCard
            title={t('AIMode.RevenueAnalysis')}
            history={history}
            opensEmpty
            height={Math.max(200, Math.floor(window.height - 530))}
          />
        </>
      )}
    </Page>
  );
}

/**
 * The hooks all run before the first return, so both looks call the same ones, though only the
 * classic look uses the open flag. The new one leaves opening and closing to the Popover.
 */
function Explanation() {
  const { t } = useI18nFormat();
  const colors = useColors();
  const [isOpen, setOpen] = useState(false);
  const icon = <CustomIcon name="icon_app_help" size={18} color={colors.hint} />;
  if (useLook() === 'new') return <Popover from={icon} content={t('AIMode.revenueTip')} />;
  return (
    <>
      <Pressable role="button" aria-label={t('base.tip')} hitSlop={14} onPress={() => setOpen(true)}>
        {icon}
      </Pressable>
      <Confirm kind="notice" closesOutside visible={isOpen} title={t('base.tip')} onCancel={() => setOpen(false)}>
        {t('AIMode.revenueTip')}
      </Confirm>
    </>
  );
}

/**
 * The field name builds two more keys: saveCosts also reads saveCostsUnit and takes its label from
 * dynamic.chart.legend.saveCosts. A further field would need all three. A missing unit becomes an
 * empty string, since the template would otherwise print the word undefined.
 */
function Amount({ totals, field }: { totals?: RevenueReply; field: 'saveCosts' | 'salesRevenue' }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  return (
    <View style={styles.part}>
      <Text style={styles.amount}>
        <NumberFormatter value={totals?.[field]} />
        <Text kind="hint" color="text">{` ${totals?.[`${field}Unit`] ?? ''}`}</Text>
      </Text>
      <Text kind="hint">{t(`dynamic.chart.legend.${field}`)}</Text>
    </View>
  );
}

const useStyles = lookStyles((colors, look) => {
  const isNew = look === 'new';
  const fontFamily = isNew ? AppTheme.fontFamilyDinBold : undefined;
  // Used in the classic look alone; the new look darkens whatever lies behind the amounts with a
  // translucent black.
  const lightFill = AppTheme.headerKey === 'CRV' ? '#FAFAFF' : '#FEFBFA';
  return {
    totals: { gap: 16 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    lit: { color: isNew ? colors.text : colors.accent },
    title: { flexShrink: 1 },
    profit: { flexGrow: 1, fontSize: 22, lineHeight: 28, textAlign: 'right', fontFamily },
    parts: { flexDirection: 'row' },
    plus: { justifyContent: 'center', paddingHorizontal: 6 },
    part: { flex: 1, gap: 4, padding: 12, borderRadius: 8, backgroundColor: isNew ? 'rgba(0, 0, 0, 0.2)' : lightFill },
    amount: { fontSize: 20, lineHeight: 26, fontFamily },
  };
});
