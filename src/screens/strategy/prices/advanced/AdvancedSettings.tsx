import type { ScreenProps } from '../../../../base/routes';
import { useI18nFormat } from '../../../../i18n';
import { Button } from '../../../../ui/look/Button';
import { Card } from '../../../../ui/look/Card';
import { Page } from '../../../../ui/look/Page';
import { SwitchRow } from '../../../../ui/look/Row';
import { Text } from '../../../../ui/look/Text';
import { SettingRows } from '../../../params/shared/SettingRow';
import { ValueRow } from '../../shared/ValueRow';
import { LowSocQuestion } from '../../time-of-use/PeriodFields';
import { RequestProgressModal } from '../RequestProgressModal';
import { Heading, RowCard } from '../rows';
import { Octopus, type PriceParams } from '../sources';
import { CONDITION_EDITORS } from './ConditionEditors';
import { KINDS, kindOf } from './conditions';
import { KindPicture } from './KindPicture';
import { ToUWorkMode } from './ToUWorkMode';
import { useAdvancedSettings } from './useAdvancedSettings';
import { TOU_PRICE_MODEL_KEYS } from './workModels';

declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/IntelligentMode/AdvancedSetting': PriceParams | undefined;
  }
}

/** Which prices count as high and low, and what the inverter does at each level. */
export default function AdvancedSettings({ route, navigation }: ScreenProps<'/screens/paramsController/IntelligentMode/AdvancedSetting'>) {
  const params = route.params ?? {};
  const { t } = useI18nFormat();
  const { source, draft, push, change, canSave, confirm, question } = useAdvancedSettings(params);
  return (
    <>
      <Page
        hasFields
        source={source}
        footer={<Button title={t('station.saveCurrentPage')} disabled={!canSave} loading={draft.isSaving} onPress={confirm} />}
      >
        {({ basic, setting, forms, device }) => {
          const kind = kindOf(setting.ctrlType);
          const Editor = CONDITION_EDITORS[kind];
          return (
            <>
              <Card contentStyle={{ paddingBottom: 0 }}>
                <Text kind="hint">{t('strategy.img.reference')}</Text>
                <KindPicture kind={kind} />
                <SettingRows>
                  <ValueRow
                    title="strategy.trigger.configuration"
                    text={t(KINDS[kind])}
                    disabled={basic.source === Octopus}
                    onPress={() =>
                      navigation.navigate('/screens/paramsController/IntelligentMode/AdvancedSetting/Strategy', { type: kind })
                    }
                  />
                </SettingRows>
              </Card>
              <Heading>{t('AIMode.SetConditions')}</Heading>
              <RowCard>
                <Editor setting={setting} source={basic.source} params={params} onChange={change} />
              </RowCard>
              <Heading>{t('AIMode.SetAction')}</Heading>
              {TOU_PRICE_MODEL_KEYS.map((level, index) => (
                <ToUWorkMode
                  key={level}
                  level={level}
                  form={forms[index]}
                  storedMode={draft.stored?.forms[index].toUWorkMode}
                  device={device}
                  onChange={(form) => draft.change({ forms: forms.map((other, at) => (at === index ? form : other)) })}
                />
              ))}
              <Card hasRows>
                <SwitchRow
                  title={t('AIMode.autoExportLimit')}
                  description={t('AIMode.autoExportLimitDesc')}
                  value={!!setting.autoExportLimit}
                  onChange={(autoExportLimit) => change({ autoExportLimit })}
                />
              </Card>
            </>
          );
        }}
      </Page>
      <LowSocQuestion {...question} />
      <RequestProgressModal push={push} onClosed={() => push.isSaved && navigation.goBack()} />
    </>
  );
}
