import type { ScreenProps } from '../../../base/routes';
import { Form } from '../../../ui/look/Form';
import { Loaded } from '../../../ui/look/Loaded';
import { PageFrame } from '../../../ui/look/PageFrame';
import { useCustomSetting } from './useCustomSetting';

export default function CustomSettingScreen({ navigation }: ScreenProps<'/setting/mine/custom'>) {
  const { draft, isAskingZone, change } = useCustomSetting(navigation);
  return (
    <PageFrame>
      <Loaded source={draft}>
        {(value) => (
          <Form
            kind="account"
            fields={[
              { key: 'region', title: 'setting.country', type: 'page', route: '/common/region' },
              { key: 'timeZone', title: 'overView.timeZone', type: 'page', route: '/common/time-zone' },
              { key: 'dateFormat', title: 'setting.dateType', type: 'pick', options: value.dateFormats ?? [] },
            ]}
            values={value}
            onChange={change}
            isBusy={draft.isSaving}
            isLocked={isAskingZone}
            onSubmit={() => draft.save()}
          />
        )}
      </Loaded>
    </PageFrame>
  );
}
