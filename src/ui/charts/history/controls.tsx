import type { StyleProp, ViewStyle } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { DatePickerSelect as ClassicDateBar } from '../../classic/DatePickerSelect';
import type { PanelOption, PanelOptionGroup } from '../../forms/rules/optionPanel';
import { useLook } from '../../look/look';
import { DatePickerSelect as NewDateBar } from '../../newui/DatePickerSelect';
import { DateSelect } from '../../newui/DateSelect';
import { ParamSelect } from '../../newui/ParamSelect';
import type { DateKind } from '../../shared/dates/calendar';
import type { DateBarChange } from '../../shared/dates/dateBar';
import { DateSelectLegacy } from '../DateSelectLegacy';
import { ParamSelectLegacy } from '../ParamSelectLegacy';
import { periodAround } from './period';
import type { History } from './useHistory';

type Props = { history: History; style?: StyleProp<ViewStyle> };

/** The periods' tabs and the date between its arrows. It stays usable while a chart loads: only the newest reply is drawn. */
export function HistoryDateBar({ history, isFullScreen }: { history: History; isFullScreen?: boolean }) {
  const Bar = useLook() === 'new' ? NewDateBar : ClassicDateBar;
  const { period, today, bounds, tabs, setPeriod } = history;
  const step = ({ currentDate, currentType }: DateBarChange) => setPeriod({ date: currentDate, dateType: currentType as DateKind });
  return (
    <Bar
      isFullScreen={isFullScreen}
      isShowTab={tabs.length > 1}
      tabList={tabs}
      pickerFormat={tabs[0].pickerType.replaceAll('.', '-')}
      params={period}
      defaultDate={period.date}
      defaultDateType={period.dateType}
      leftDisabledDate={bounds?.first}
      rightDisabledDate={bounds?.last ?? today}
      tabCallback={({ currentType }) => setPeriod(periodAround(today, currentType as DateKind))}
      previousDayCallback={step}
      nextDayCallback={step}
      pickerConfirmCallback={step}
    />
  );
}

/** The day of a history that has no other periods. */
export function HistoryDayField({ history: { period, today, datePattern, setPeriod }, style }: Props) {
  const Field = useLook() === 'new' ? DateSelect : DateSelectLegacy;
  return (
    <Field
      value={period.date}
      format={datePattern}
      maxDate={today}
      style={style}
      onChange={(date) => setPeriod({ date, dateType: 'day' })}
    />
  );
}

/** Chooses among the series of the reply; nothing is fetched for it. */
export function SeriesPicker({ history: { options, shown, choose, chart }, style }: Props) {
  const common = { options, value: shown, onChange: choose, legendProps: chart.legendProps ?? undefined, style };
  return useLook() === 'new' ? <ParamSelect {...common} isSimple /> : <ParamSelectLegacy {...common} />;
}

type FieldPickerProps = {
  groups: PanelOptionGroup[];
  value: PanelOption[];
  onChange: (keys: string[]) => void;
  /** The picker is about to open. */
  onOpen?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Chooses from a menu of fields: any number of them, in two units at most. */
export function FieldPicker({ groups, value, onChange, onOpen, style }: FieldPickerProps) {
  const { t } = useI18nFormat();
  const common = {
    options: groups,
    value,
    style,
    orderByGroup: true,
    isReset: true,
    maxUnit: 2,
    tip: t('inverter.paramsTip'),
    onClick: onOpen,
    onChange: (list: PanelOption[]) => onChange(list.map(({ key }) => String(key))),
  };
  return useLook() === 'new' ? <ParamSelect {...common} isSimple /> : <ParamSelectLegacy {...common} />;
}
