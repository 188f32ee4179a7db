import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { SettingRows } from '../../params/shared/SettingRow';
import { SendSheet } from '../shared/SendSheet';
import { type LoadField, loadGroups, loadSendList } from './groupRules';
import { TimeRows, type Times } from './TimePickerRow';
import { type GroupEditParams, useGroupEditor } from './useTimeGroups';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/loadManageTimeControll/edit': GroupEditParams | undefined;
  }
}

/** Start and end of one load group. Saving switches it on. */
export default function LoadManageTimeGroupEdit({ route }: ScreenProps<'/screens/paramsController/loadManageTimeControll/edit'>) {
  const { t } = useI18nFormat();
  const { source, stored, edits, change, maySend, isReading, submitTimeGroup, sheet } = useGroupEditor<LoadField, Times>(
    loadGroups,
    route.params ?? {},
  );
  const group = stored && { ...stored, words: { ...stored.words, ...edits } };
  const canSend = !!group && maySend && Object.keys(edits).length > 0 && !!loadSendList(group, []);
  const submit = () => group && submitTimeGroup(group, loadSendList);
  return (
    <>
      <Page
        source={{ ...source, value: group }}
        footer={<Button title={t('base.affirm')} disabled={!canSend} loading={isReading} onPress={submit} />}
      >
        {({ words }) => (
          <Card hasRows>
            <SettingRows>
              <TimeRows times={words} isLocked={isReading} onChange={change} />
            </SettingRows>
          </Card>
        )}
      </Page>
      <SendSheet {...sheet} />
    </>
  );
}
