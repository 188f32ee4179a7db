import type { ScreenProps } from '../../../base/routes';
import { toastHost } from '../../../base/toast';
import { timeToRegister } from '../../../device/settings/timeGroups';
import { useI18nFormat } from '../../../i18n';
import { useLook } from '../../../ui/look/look';
import { type TimeRange, TimeRangePicker } from '../../../ui/look/TimeRangePicker';
import { ConfirmModalBottom } from '../../../ui/newui/ConfirmModalBottom';
import { type StrategyParams, useCanChange } from '../shared/access';
import { useSheet } from '../shared/useSheet';
import { GroupList } from './GroupList';
import { groupTitle, isRefused, type LoadGroup, loadGroups, loadSendList, OVERLAP, wheelTime } from './groupRules';
import { useTimeGroups } from './useTimeGroups';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/loadManageTimeControll': StrategyParams | undefined;
  }
}

/** The three times in which the load-control output is on. The classic look edits one on a page, the new one in a sheet. */
export default function LoadManageTimeGroups({ route, navigation }: ScreenProps<'/screens/paramsController/loadManageTimeControll'>) {
  const { sn, isShare, ratedPower } = route.params ?? {};
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const canChange = useCanChange(isShare);
  const list = useTimeGroups(loadGroups, { sn, isShare, ratedPower });
  const wheels = useSheet<{ group: LoadGroup; range: TimeRange }>();
  const edited = wheels.content;

  const openPage = ({ number }: LoadGroup) => {
    list.reset();
    navigation.navigate('/screens/paramsController/loadManageTimeControll/edit', { sn, isShare, ratedPower, timeGroupIndex: number - 1 });
  };
  const openWheels = (group: LoadGroup) =>
    wheels.open({ group, range: { startTime: wheelTime(group.words.start), endTime: wheelTime(group.words.end) } });

  const handleSendTime = () => {
    const groups = list.source.value;
    if (!edited || !groups) return;
    const { startTime, endTime } = edited.range;
    const group = { ...edited.group, words: { ...edited.group.words, start: timeToRegister(startTime), end: timeToRegister(endTime) } };
    if (isRefused(loadGroups, group, groups)) return void toastHost.show(t(OVERLAP), { placement: 'top', duration: 3000 });
    wheels.close();
    list.submitTimeGroup(group, loadSendList);
  };

  if (!isNew) return <GroupList list={list} onOpen={openPage} />;
  return (
    <>
      <GroupList list={list} onOpen={canChange ? openWheels : undefined} />
      {edited && (
        <ConfirmModalBottom
          visible={wheels.isOpen}
          header={groupTitle(edited.group.number)}
          confirmBtnDisabled={!list.maySend}
          onConfirm={handleSendTime}
          onCancel={wheels.close}
        >
          <TimeRangePicker key={wheels.openings} defaultValue={edited.range} onChange={(range) => wheels.update({ ...edited, range })} />
        </ConfirmModalBottom>
      )}
    </>
  );
}
