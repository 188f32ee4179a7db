/*
 * Opens a bottom sheet of options from a trigger and draws the rows, while `useOptionPanel` holds
 * the open state, the rows and the current choice. The trigger calls `open`, a press on a row
 * calls `tap`, and the footer ends the visit with `confirm` or `cancel`; leaving the sheet by
 * itself goes through `dismiss` instead. `PanelBody` asks for each option whether it is chosen and
 * draws mark and label from that answer, so a row holds no choice of its own.
 */
import { ScrollView, StyleSheet, Text, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { toastHost } from '../../../base/toast';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { SocBadge } from '../../charts/SocBadge';
import { getSocLegendPartsByKey, type SocLegendProps } from '../../charts/socNames';
import { BottomModal } from '../../newui/BottomModal';
import { ConfirmBtns } from '../../newui/ConfirmBtns';
import { Loading } from '../../newui/Loading';
import { MultipleCheckedImage, MultipleUncheckedImage, SingleChoiceImage, SingleUncheckedImage } from '../../newui/selectionMarks';
import { CustomIcon } from '../../shared/icons/icons';
import { listHeight } from '../panelHeight';
import { getStatusIcon, getStatusIconColor } from '../rules/alarmKinds';
import { isChosen, type PanelOption } from '../rules/optionPanel';
import { type OptionPanelLook, type OptionPanelProps, useOptionPanel } from '../useOptionPanel';
import { ChoiceRow } from './ChoiceRow';

export type ListPickerProps = OptionPanelProps &
  OptionPanelLook & {
    fullScreen?: boolean;
    /** The devices behind SOC series, for their badges. */
    legendProps?: SocLegendProps | null;
  };

/**
 * Handed to `listHeight` along with the window height when the picker is `fullScreen`.
 */
const FULL_SCREEN_CHROME = 280;

/** A trigger that opens a sheet with options to choose from, one or several. */
export function ListPicker(props: ListPickerProps) {
  const { title, activeOpacity = 0.85, style, children, trigger, disabled, fullScreen = false, hideHeaderConfirmBtn } = props;
  const { t } = useI18nFormat();
  // The hook reports messages as translation keys; they are translated here before the toast shows
  // them.
  const panel = useOptionPanel(props, (key) => toastHost.show(t(key), { placement: 'top' }));
  // With a `trigger`, the touchable and its `style`, `children` and `activeOpacity` are left out.
  // `disabled` is then not applied to a touchable here, so the trigger's own element should be
  // locked too, as `PickField` does.
  return (
    <>
      {trigger ? (
        trigger(panel.open)
      ) : (
        <TouchableOpacity accessibilityRole="button" activeOpacity={activeOpacity} disabled={disabled} onPress={panel.open} style={style}>
          {children}
        </TouchableOpacity>
      )}
      <BottomModal
        visible={panel.isOpen}
        header={title}
        onCancel={panel.dismiss}
        closable={fullScreen}
        closeStyle={styles.close}
        footerComponent={
          !hideHeaderConfirmBtn && <ConfirmBtns cancelText={panel.cancelKey} onCancel={panel.cancel} onConfirm={panel.confirm} />
        }
      >
        <PanelBody {...props} panel={panel} />
      </BottomModal>
    </>
  );
}

type Panel = ReturnType<typeof useOptionPanel>;

type BodyProps = ListPickerProps & { panel: Panel };

/**
 * `setHeightStyle` stands last in the list's style and can replace the computed `maxHeight`.
 */
function PanelBody({ panel, before, after, loading, maxCount = 2, itemHeight, setHeightStyle, fullScreen, legendProps }: BodyProps) {
  const { t } = useI18nFormat();
  const { height } = useWindowDimensions();
  // Just the number 1 gives single-choice marks; the default of 2 already draws the multiple ones.
  const isSingle = maxCount === 1;
  const mark = (chosen: boolean) => {
    if (isSingle) return chosen ? <SingleChoiceImage /> : <SingleUncheckedImage />;
    return chosen ? <MultipleCheckedImage /> : <MultipleUncheckedImage />;
  };
  return (
    <>
      {before}
      {loading && <Loading />}
      <ScrollView style={[styles.list, { maxHeight: listHeight(height, fullScreen ? FULL_SCREEN_CHROME : undefined) }, setHeightStyle]}>
        {panel.rows.map((option, index) => {
          // A group is a heading that cannot be pressed. The prefix keeps its React key apart from
          // an option's: group 1 becomes "group-1" beside option "1". The first row gets no line
          // above it.
          if (option.isGroup) {
            return (
              <Text key={`group-${option.key}`} accessibilityRole="header" style={[styles.group, index > 0 && styles.groupBorder]}>
                {option.header}
              </Text>
            );
          }
          // The same answer drives the label colour, the row and its mark, so they cannot
          // disagree. Option keys must differ as text as well, since 1 and "1" would give the same
          // React key.
          const chosen = isChosen(panel.chosen, option);
          return (
            <ChoiceRow
              key={String(option.key)}
              label={<OptionLabel option={option} isChosen={chosen} legendProps={legendProps} />}
              desc={option.desc && (option.isMoreLang ? t(option.desc) : option.desc)}
              isChosen={chosen}
              isMultiple={!isSingle}
              onPress={() => panel.tap(option)}
              mark={mark(chosen)}
              style={[styles.row, panel.isGrouped && styles.indented, !!itemHeight && { height: itemHeight }]}
            />
          );
        })}
      </ScrollView>
      {after}
    </>
  );
}

function OptionLabel({
  option,
  isChosen: chosen,
  legendProps,
}: {
  option: PanelOption;
  isChosen: boolean;
  legendProps?: SocLegendProps | null;
}) {
  // The label has three forms. A device with a role reads "SOC_ ", badge, name; one named A
  // without a role reads "SOC_A"; an option with no device shows its header.
  const device = getSocLegendPartsByKey(option.key, legendProps);
  const text = [styles.label, chosen && styles.chosen];
  return (
    <View style={styles.labelLine}>
      {option.icon && (
        <CustomIcon name={getStatusIcon(option.value)} size={16} color={getStatusIconColor(option.value)} style={styles.icon} />
      )}
      {device?.role ? (
        <>
          <Text style={[text, styles.whole]}>{'SOC_ '}</Text>
          <SocBadge role={device.role} />
          <Text numberOfLines={1} style={[text, styles.shrinking]}>{` ${device.name}`}</Text>
        </>
      ) : (
        <Text numberOfLines={2} style={[text, styles.shrinking]}>
          {device ? `SOC_${device.name}` : option.header}
        </Text>
      )}
    </View>
  );
}

/**
 * `flexGrow: 0` keeps a short list as tall as its rows, and `flexShrink: 1` lets a long one give
 * way and scroll. In a tight label line `whole` keeps the "SOC_" prefix at full width while
 * `shrinking` lets the name be cut.
 */
const styles = StyleSheet.create({
  close: { right: 20 },
  list: { flexGrow: 0, flexShrink: 1 },
  row: { paddingLeft: 0 },
  indented: { paddingLeft: 16 },
  group: { color: '#fff', fontSize: 16, fontWeight: 'bold', textAlign: 'center', paddingVertical: 12 },
  groupBorder: { borderTopWidth: 1, borderTopColor: AppTheme.newLineColor },
  labelLine: { flexDirection: 'row', alignItems: 'center' },
  icon: { marginRight: 8 },
  label: { color: '#fff', fontSize: 16 },
  chosen: { color: AppTheme.newButtonColor },
  whole: { flexShrink: 0 },
  shrinking: { flexShrink: 1 },
});
