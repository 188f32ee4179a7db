import type { ScreenProps } from '../../../base/routes';
import { num, pick } from '../../../device/settings/builders';
import { CHARGE, type ChargeField, chargeModes, chargePeriods, chargeTypes, powerLimitOf } from '../../../device/settings/chargePeriods';
import { range } from '../../../device/settings/range';
import { toRegister, validate } from '../../../device/settings/setting';
import type { Change } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { SelectCommand } from '../../params/shared/ChoiceCommands';
import { SettingNumberItem } from '../../params/shared/InputCommand';
import { SettingRows } from '../../params/shared/SettingRow';
import { SendSheet } from '../shared/SendSheet';
import { CHARGE_MODE, CHARGE_TYPE, chargeSendList, POWER_LIMIT } from './groupRules';
import { TimeRows, type Times } from './TimePickerRow';
import { type GroupEditParams, useGroupEditor } from './useTimeGroups';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/chargeManager/edit': GroupEditParams | undefined;
  }
}

const typeField = pick('chargeType', null, CHARGE_TYPE, chargeTypes);
const modeField = pick('chargeModeType', null, CHARGE_MODE, chargeModes);
const limitField = num('chargePowerLimit', 53010, POWER_LIMIT, '%', range('[0.0, 100.0]', ':[0.0, 100.0]'));

type Edits = Times & { chargeType: number; chargeModeType: number; typedLimit: string };

function useChargeGroupEditor(params: GroupEditParams) {
  const editor = useGroupEditor<ChargeField, Edits>(chargePeriods, params);
  const { stored, edits } = editor;
  if (!stored) return { ...editor, form: undefined };
  const { typedLimit = String(powerLimitOf(stored.words.chargePowerLimit) ?? ''), ...picked } = edits;
  const words = { ...stored.words, ...picked };
  const context = { sn: editor.source.sn, values: { ...words, chargePowerLimit: typedLimit } };
  const message = validate(limitField, typedLimit, context);
  const group = { ...stored, words: { ...words, chargePowerLimit: toRegister(limitField, typedLimit, context) } };
  const canSend = !message && editor.maySend && !!chargeSendList(group, []);
  return { ...editor, form: { words, context, message, canSend, submit: () => editor.submitTimeGroup(group, chargeSendList) } };
}

/** One charge or discharge group. Saving switches it on. */
export default function ChargeTimeGroupEdit({ route }: ScreenProps<'/screens/paramsController/chargeManager/edit'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { source, form, change, isReading, sheet } = useChargeGroupEditor(route.params ?? {});
  const onPick = (code: string, { value }: Change) => change({ [code]: Number(value) });
  return (
    <>
      <Page
        source={{ ...source, value: form }}
        hasFields
        footer={<Button title={t('base.affirm')} disabled={!form?.canSend} loading={isReading} onPress={form?.submit} />}
      >
        {({ words, context, message }) => {
          const row = { context, required: true, disabled: isReading };
          const times = <TimeRows key="times" times={words} isLocked={isReading} onChange={change} />;
          const kind = [typeField, ...(words.chargeType === CHARGE ? [modeField] : [])].map((setting) => (
            <SelectCommand key={setting.key} {...row} setting={setting} placeholder={t('base.pleaseSelect')} onChange={onPick} />
          ));
          const limit = (
            <SettingNumberItem
              key="limit"
              {...row}
              setting={limitField}
              message={message}
              onChange={(_, { valueName }) => change({ typedLimit: valueName })}
            />
          );
          return Object.entries(isNew ? { times, kind, limit } : { all: [...kind, limit, times] }).map(([name, rows]) => (
            <Card key={name} hasRows>
              <SettingRows>{rows}</SettingRows>
            </Card>
          ));
        }}
      </Page>
      <SendSheet {...sheet} />
    </>
  );
}
