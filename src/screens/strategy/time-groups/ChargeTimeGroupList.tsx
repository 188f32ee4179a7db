import type { ScreenProps } from '../../../base/routes';
import { chargePeriods } from '../../../device/settings/chargePeriods';
import type { StrategyParams } from '../shared/access';
import { GroupList } from './GroupList';
import { renderDesc } from './groupRules';
import { useTimeGroups } from './useTimeGroups';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/chargeManager/list': StrategyParams | undefined;
  }
}

/** The six times in which the economic mode charges or discharges the battery. */
export default function ChargeTimeGroupList({ route, navigation }: ScreenProps<'/screens/paramsController/chargeManager/list'>) {
  const { sn, isShare, ratedPower } = route.params ?? {};
  const list = useTimeGroups(chargePeriods, { sn, isShare, ratedPower });
  const open = ({ number }: { number: number }) => {
    // The editor knows nothing of unsent switches, and may move a group into their way.
    list.reset();
    navigation.navigate('/screens/paramsController/chargeManager/edit', { sn, isShare, ratedPower, timeGroupIndex: number - 1 });
  };
  return <GroupList list={list} describe={renderDesc} onOpen={open} />;
}
