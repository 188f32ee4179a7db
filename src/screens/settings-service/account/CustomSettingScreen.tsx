import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import { withGap } from '../../../ui/forms/newui/accountFields';
import type { FormFieldOption, FormItemOption } from '../../../ui/forms/rules/types';
import { Loaded } from '../../../ui/look/Loaded';
import { useLook } from '../../../ui/look/look';
import { PageFrame } from '../../../ui/look/PageFrame';
import { NewAccountForm } from './NewAccountForm';
import { type CustomSetting, useCustomSetting } from './useCustomSetting';

export default function CustomSettingScreen({ navigation }: ScreenProps<'/setting/mine/custom'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { draft, isAskingZone, change } = useCustomSetting(navigation);
  const region = { key: 'region', title: t('setting.country') };
  const timeZone = { key: 'timeZone', title: t('overView.timeZone') };
  const dateFormat = { key: 'dateFormat', title: t('setting.dateType'), type: 'pick', options: draft.value?.dateFormats } as const;

  const classicForm = (value: CustomSetting) => {
    const rows: FormItemOption[] = [{ ...region, type: 'region' }, { ...timeZone, type: 'time-zone' }, dateFormat];
    return (
      <FormLegacy
        layout="full-page"
        options={rows.map((row) => ({ ...row, isShown: true, isRequired: true }))}
        value={value}
        loading={draft.isSaving || isAskingZone}
        onChange={change}
        onConfirm={() => draft.save()}
      />
    );
  };
  const newForm = (value: CustomSetting) => {
    const fields: FormFieldOption[] = [
      { ...region, type: 'page', routeName: '/common/region' },
      { ...timeZone, type: 'page', routeName: '/common/time-zone' },
      dateFormat,
    ];
    const isWhole = !!(value.region?.value && value.timeZone?.value && value.dateFormat);
    return (
      <NewAccountForm
        layout="horizontal"
        fields={fields.map((field) => withGap({ ...field, placeholder: 'base.pleaseSelect' }))}
        initialValues={value}
        loading={draft.isSaving}
        btnDisabled={isAskingZone || !isWhole}
        onChange={change}
        onSubmit={() => draft.save()}
      />
    );
  };

  return (
    <PageFrame>
      <Loaded source={draft}>{isNew ? newForm : classicForm}</Loaded>
    </PageFrame>
  );
}
