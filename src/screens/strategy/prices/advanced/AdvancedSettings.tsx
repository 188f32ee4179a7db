/*
 * Draws the screen on which a price trigger, its two thresholds, the work mode of each price level
 * and an export switch are edited. The hook useAdvancedSettings holds the draft and the rules for
 * saving, and this screen passes edits back to it through change and draft.change. The trigger
 * itself is chosen on another screen, whose result reaches the draft through the hook. Saving runs
 * through confirm, which may first raise the question below the page, and a push then reports in
 * its own sheet.
 */
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../../base/routes';
import { useI18nFormat } from '../../../../i18n';
import { Button } from '../../../../ui/look/Button';
import { Loaded } from '../../../../ui/look/Loaded';
import { useLook } from '../../../../ui/look/look';
import { Page } from '../../../../ui/look/Page';
import { Switch } from '../../../../ui/look/Row';
import { Text } from '../../../../ui/look/Text';
import { SettingRow } from '../../../params/shared/SettingRow';
import { plainRow, ValueRow } from '../../shared/ValueRow';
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

/**
 * The route may be opened with no params, which is why the screen falls back to an empty object.
 */
declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/IntelligentMode/AdvancedSetting': PriceParams | undefined;
  }
}

/**
 * The title serves as heading, row title and switch label, so the three stay the same text.
 */
const AUTO_LIMIT = { key: 'autoExportLimit', title: 'AIMode.autoExportLimit', extraDesc: 'AIMode.autoExportLimitDesc' };

/** Which prices count as high and low, and what the inverter does at each level. */
export default function AdvancedSettings({ route, navigation }: ScreenProps<'/screens/paramsController/IntelligentMode/AdvancedSetting'>) {
  const params = route.params ?? {};
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  // The button spins for a push only while the push's sheet is closed, as an open sheet shows the
  // progress itself. When that sheet closes, the screen goes back only if the push was saved;
  // after a failure it stays, with the edits still in the draft.
  const { source, device, draft, push, change, canSave, confirm, question } = useAdvancedSettings(params);
  return (
    <>
      <Page
        hasFields
        source={source}
        contentStyle={styles.page}
        footer={
          <Button
            title={t('station.saveCurrentPage')}
            disabled={!canSave}
            loading={draft.isSaving || (push.loading && !push.isOpen)}
            onPress={confirm}
          />
        }
      >
        {({ basic, setting, autoExportLimit, forms }) => {
          // A missing or unknown ctrlType counts as TIME_RANGE, so there is an editor to show even
          // before anything is stored.
          const kind = kindOf(setting.ctrlType);
          const Editor = CONDITION_EDITORS[kind];
          // Shared by the rows of both looks. With Octopus as the source the trigger cannot be
          // changed, though its thresholds below still get their editor.
          const kindRow = {
            disabled: basic.source === Octopus,
            onPress: () => navigation.navigate('/screens/paramsController/IntelligentMode/AdvancedSetting/Strategy', { type: kind }),
          };
          // Levels and forms are matched by index, so forms must keep the order of
          // TOU_PRICE_MODEL_KEYS. An edit at index 1 builds a new array in which forms 0 and 2 are
          // the same objects as before.
          return (
            <>
              {isNew && <Heading>{t('strategy.trigger.configuration')}</Heading>}
              <RowCard>
                <View style={styles.picture}>
                  <Text kind="hint">{t('strategy.img.reference')}</Text>
                  <KindPicture kind={kind} />
                </View>
                {isNew ? (
                  <SettingRow {...plainRow(KINDS[kind])} {...kindRow} />
                ) : (
                  <ValueRow title="strategy.trigger.configuration" text={t(KINDS[kind])} {...kindRow} />
                )}
              </RowCard>
              <Heading>{t('AIMode.SetConditions')}</Heading>
              <Editor setting={setting} source={basic.source} params={params} onChange={change} />
              <Heading>{t('AIMode.SetAction')}</Heading>
              <Loaded source={device}>
                {(read) =>
                  TOU_PRICE_MODEL_KEYS.map((level, index) => (
                    <ToUWorkMode
                      key={level}
                      level={level}
                      form={forms[index]}
                      storedMode={draft.stored?.forms[index].toUWorkMode}
                      device={read}
                      onChange={(form) => draft.change({ forms: forms.map((other, at) => (at === index ? form : other)) })}
                    />
                  ))
                }
              </Loaded>
              <Heading>{t(AUTO_LIMIT.title)}</Heading>
              <RowCard>
                <SettingRow
                  {...plainRow(AUTO_LIMIT.title)}
                  setting={AUTO_LIMIT}
                  end={
                    <Switch
                      label={t(AUTO_LIMIT.title)}
                      value={autoExportLimit}
                      onChange={(isOn) => draft.change({ autoExportLimit: isOn })}
                    />
                  }
                />
              </RowCard>
            </>
          );
        }}
      </Page>
      <LowSocQuestion {...question} />
      <RequestProgressModal push={push} onClosed={() => push.isSaved && navigation.goBack()} />
    </>
  );
}

const styles = StyleSheet.create({ page: { paddingBottom: 16 }, picture: { paddingTop: 16, paddingBottom: 4 } });
