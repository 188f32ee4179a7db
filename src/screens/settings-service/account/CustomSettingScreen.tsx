/*
 * Edits the user's country, time zone and date format as one draft. useCustomSetting loads and
 * saves it, and the form shows the draft's value and reports changes back.
 */
import type { ScreenProps } from '../../../base/routes';
import { Form } from '../../../ui/look/Form';
import { Loaded } from '../../../ui/look/Loaded';
import { useLook } from '../../../ui/look/look';
import { PageFrame } from '../../../ui/look/PageFrame';
import { isWhole, useCustomSetting } from './useCustomSetting';

export default function CustomSettingScreen({ navigation }: ScreenProps<'/setting/mine/custom'>) {
  // The classic form names the rows that are empty; the new one waits for them.
  const isNew = useLook() === 'new';
  const { draft, isAskingZone, change } = useCustomSetting(navigation);
  // In the new look the rows are optional for the form, so isWhole takes over and keeps it locked
  // until the three are filled. In both looks it is locked while a country's time zone is being
  // asked for, so that a save cannot send the old zone with the new country.
  return (
    <PageFrame>
      <Loaded source={draft}>
        {(value) => (
          <Form
            kind="account"
            fields={[
              { key: 'region', title: 'setting.country', type: 'page', route: '/common/region', isOptional: isNew },
              { key: 'timeZone', title: 'overView.timeZone', type: 'page', route: '/common/time-zone', isOptional: isNew },
              { key: 'dateFormat', title: 'setting.dateType', type: 'pick', options: value.dateFormats ?? [], isOptional: isNew },
            ]}
            values={value}
            onChange={change}
            isBusy={draft.isSaving}
            isLocked={isAskingZone || (isNew && !isWhole(value))}
            onSubmit={() => draft.save()}
          />
        )}
      </Loaded>
    </PageFrame>
  );
}
