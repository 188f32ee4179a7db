import { useRef } from 'react';
import { View } from 'react-native';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { FirmwareApi, type UpgradeTaskDetail } from '../../../core/cloud/firmwareApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { BurnRows, ProgressRow } from './BurnRows';
import { TaskCard, VersionRows } from './FirmwareCardItem';
import { UpgradeGuide } from './UpgradeGuide';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/common/settings/upgrade/FirmwareRecord': { taskId?: number | string | null };
  }
}

/** One upgrade task, and how far each of its firmwares is. */
export default function FirmwareRecord({ route }: ScreenProps<'/screens/common/settings/upgrade/FirmwareRecord'>) {
  const taskId = route.params?.taskId;
  const detail = useAnswer(taskId ? { taskId } : undefined, { onFocus: true, load: FirmwareApi.getUpgradeDetail });
  return (
    <Page source={detail} empty={<TaskCard task={{}} />}>
      {(task) => <Task task={task} />}
    </Page>
  );
}

function Task({ task }: { task: UpgradeTaskDetail }) {
  const burns = listOf(task.burnInfos);
  const [first] = burns;
  const progress = useRef<View>(null);
  const firmware = useRef<View>(null);
  const versions = useRef<View>(null);
  return (
    <>
      <TaskCard task={task} showsResult versionsRef={versions} />
      {burns.map((burn, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a firmware is its place
        <Card key={place}>
          <View ref={place === 0 ? firmware : undefined} collapsable={false}>
            <BurnRows burn={burn} place={place} progressRef={place === 0 ? progress : undefined} />
          </View>
        </Card>
      ))}
      {first && (
        <UpgradeGuide
          steps={[
            { text: 'upgrade.guide.keepOnline', side: 'left', target: progress, copy: <ProgressRow burn={first} /> },
            { text: 'upgrade.guide.reStart', side: 'right', target: firmware, copy: <BurnRows burn={first} place={0} /> },
            { text: 'upgrade.guide.version', side: 'below', target: versions, copy: <VersionRows task={task} /> },
          ]}
        />
      )}
    </>
  );
}
