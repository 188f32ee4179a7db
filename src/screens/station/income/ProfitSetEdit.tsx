import { useState } from 'react';
import { stationInComeVOList as income, userInfo } from '../../../base/records';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import type { FormItemOption, FormValues } from '../../../ui/forms/rules/types';
import { dayText, today } from '../../../ui/shared/dates/calendar';
import { checks } from '../form/fields';
import { withAppended, withLastChanged } from './periods';

declare module '../../../base/routes' {
  interface RouteParams {
    '/common/profitSet/edit': { type: 'add' | 'edit' };
  }
}

/** Changes the last income period, or appends one. */
export default function ProfitSetEdit({ navigation, route }: ScreenProps<'/common/profitSet/edit'>) {
  const { t } = useI18nFormat();
  const last = income.stationInComeVOList.at(-1);
  const edited = route.params?.type === 'edit' ? last : undefined;
  const [values, setValues] = useState<FormValues>(() => ({
    beginTime: last?.beginTime ?? dayText(today()),
    eleValence: String(edited?.eleValence ?? ''),
    elePrice: String(edited?.elePrice ?? ''),
  }));

  const common = { isShown: true, isRequired: true, showRequired: false };
  const amount = (key: 'eleValence' | 'elePrice', title: string): FormItemOption => ({
    ...common,
    key,
    title: t(title),
    type: 'inputNumber',
    keyboardType: 'numeric',
    suffix: income.currency,
    verify(text: string) {
      const message = checks[key](text);
      return message && t(message);
    },
  });
  const pattern = userInfo.dateType || 'YYYY-MM-DD';
  const rows: FormItemOption[] = [
    amount('eleValence', 'overView.unitProfit'),
    { ...amount('elePrice', 'overView.kWhPrice'), message: t('overView.kWhPriceTips'), textAlign: 'center' },
    {
      ...common,
      key: 'beginTime',
      title: t('overView.startDate'),
      type: 'date',
      valueFormat: pattern,
      formatTime: pattern,
      minDate: last?.beginTime,
    },
  ];

  const confirm = ({ beginTime, eleValence, elePrice }: FormValues) => {
    const terms = { beginTime: String(beginTime), eleValence: Number(eleValence), elePrice: Number(elePrice) };
    income.stationInComeVOList = (edited ? withLastChanged : withAppended)(income.stationInComeVOList, terms);
    navigation.popTo('/common/profitSet');
  };
  return (
    <FormLegacy
      mode="edit"
      showAllLines
      hasPullRefresh={false}
      btnText={t('base.affirm')}
      options={rows}
      value={values}
      onChange={setValues}
      onConfirm={confirm}
    />
  );
}
