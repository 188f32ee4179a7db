/*
 * Edits what happens at one price level: a work mode, and the fields which that mode needs. The
 * parent holds the form; periodView turns it into rows to show and into content, which is missing
 * while the form is incomplete. Edits pass through withField and go up as a whole new form. The
 * only state kept here is whether the fields are unfolded.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { toUWorkModes } from '../../../../device/settings/deviceOptions';
import type { Change, SettingContext } from '../../../../device/settings/types';
import { useI18nFormat } from '../../../../i18n';
import { lookStyles, useColors } from '../../../../ui/look/colors';
import { useLook } from '../../../../ui/look/look';
import { DashedLine } from '../../../../ui/newui/DashedLine';
import { SelectCommand } from '../../../params/shared/ChoiceCommands';
import { SettingItem } from '../../../params/shared/SettingItem';
import { SettingRow } from '../../../params/shared/SettingRow';
import { plainRow } from '../../shared/ValueRow';
import { type PeriodForm, periodView, withField } from '../../time-of-use/periodForm';
import { FoldArrow, RowCard } from '../rows';
import type { Level } from './workModels';

const TITLES: Record<Level, string> = {
  highPriceWorkModel: 'AIMode.HighPrice',
  normalPriceWorkModel: 'AIMode.NormalPrice',
  lowPriceWorkModel: 'AIMode.LowPrice',
};

const PEAK_SHIFT = 1028;

type Props = {
  level: Level;
  form: PeriodForm;
  /**
   * Undefined when nothing is stored for this level, which changes the modes on offer.
   */
  storedMode: number | undefined;
  device: SettingContext;
  onChange: (form: PeriodForm) => void;
};

/** What the inverter does at one price level. Its fields stay unfolded while one of them is empty or wrong. */
export function ToUWorkMode({ level, form, storedMode, device, onChange }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const [isOpen, setOpen] = useState(false);
  // A level without a stored mode is offered peak shift also where that is being withdrawn.
  const { context, modeSetting, rows, content } = periodView(form, device, storedMode ?? PEAK_SHIFT);
  // Unfinished fields override the fold: with rows but no content they stay in view, whatever
  // isOpen says.
  const isUnfolded = isOpen || (rows.length > 0 && !content);
  // Names the form's current mode where the list shows its placeholder, so a mode no longer on
  // offer can still be read.
  const withdrawnMode = toUWorkModes.find(({ value }) => value === form.toUWorkMode)?.text;
  const change = (code: string, change: Change) => {
    // Without this, the fields would fold away under the user as soon as an edit made the form
    // complete.
    setOpen(true);
    onChange(withField(form, code, change));
  };
  return (
    <OnTimeLine level={level}>
      <RowCard title={TITLES[level]}>
        <SelectCommand setting={modeSetting} context={context} placeholder={t(withdrawnMode ?? 'base.pleaseSelect')} onChange={change} />
      </RowCard>
      <RowCard style={styles.more}>
        <SettingRow {...plainRow('setting.more')} end={<FoldArrow isOpen={isUnfolded} />} onPress={() => setOpen(!isUnfolded)} />
        {isUnfolded && rows.map((row) => <SettingItem key={row.setting.key} {...row} required context={context} onChange={change} />)}
      </RowCard>
    </OnTimeLine>
  );
}

/**
 * The ring and the ends of the line share this top, so they move together.
 */
const RING = { top: 37, size: 12 };

/** In the classic look a dashed line joins the levels, with a ring at each. */
function OnTimeLine({ level, children }: { level: Level; children: ReactNode }) {
  const styles = useStyles();
  const { accent } = useColors();
  // The hooks above run in both looks, which keeps their order the same if the look changes.
  if (useLook() === 'new') return children;
  // The line starts at the ring for the high level, ends at it for the low one and runs the full
  // height between. The ring is drawn later and filled with the page colour, so it covers the
  // line. Both are centred at 22: 16 + 12 / 2 and 21 + 2 / 2.
  return (
    <View style={styles.level}>
      <View style={[styles.line, level === 'highPriceWorkModel' && styles.fromRing, level === 'lowPriceWorkModel' && styles.toRing]}>
        <DashedLine direction="vertical" color={accent} strokeWidth={2} dashArray={[4, 4]} />
      </View>
      <View style={styles.ring} />
      {children}
    </View>
  );
}

const useStyles = lookStyles((colors) => ({
  more: { marginTop: 4 },
  level: { paddingLeft: 18 },
  line: { position: 'absolute', left: 21, top: 0, bottom: 0 },
  fromRing: { top: RING.top },
  toRing: { height: RING.top },
  ring: {
    position: 'absolute',
    left: 16,
    top: RING.top,
    width: RING.size,
    height: RING.size,
    borderRadius: RING.size / 2,
    borderWidth: 2,
    borderColor: colors.accent,
    backgroundColor: colors.page,
  },
}));
