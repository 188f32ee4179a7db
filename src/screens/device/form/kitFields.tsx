import { TouchableOpacity } from 'react-native';
import { i18nFormat as t, useI18nFormat } from '../../../i18n';
import type { FormFieldOption, FormItemOption } from '../../../ui/forms/rules/types';
import { useColors } from '../../../ui/look/colors';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { usePress } from '../../../ui/shared/press/usePress';
import type { Field } from './fields';

function ScanButton({ title, onPress }: { title: string; onPress: () => void }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={`${t('base.scan')}: ${title}`}
      hitSlop={12}
      onPress={usePress(onPress)}
    >
      <CustomIcon name="icon_app_scan" size={22} color={colors.accent} />
    </TouchableOpacity>
  );
}

function textParts({ title, check, onScan, maxLength }: Field & { type: 'text' }) {
  const message = (value: unknown) => {
    const key = check?.(String(value ?? ''));
    return key && t(key);
  };
  return { message, maxLength, suffix: onScan && <ScanButton title={t(title)} onPress={onScan} /> };
}

export function classicRow(field: Field): FormItemOption {
  const { key, type, isShown = true, disabled } = field;
  const row = { key, type, isShown, disabled, title: t(field.title), isRequired: !field.isOptional };
  switch (field.type) {
    case 'text': {
      const { message, ...parts } = textParts(field);
      return { ...row, ...parts, verify: message, keyboardType: field.isNumeric ? 'numeric' : 'default' };
    }
    case 'pick':
      return {
        ...row,
        options: field.options,
        config: { hideHeader: false, layout: field.options[0]?.desc ? 'single:title+desc' : 'single' },
      };
    case 'page':
      return { ...row, route: field.route, withCommonPrefix: false, extraParams: field.params };
    case 'image':
      return row;
  }
}

export function newField(field: Field): FormFieldOption {
  const { key, type, isShown, disabled } = field;
  const rules = field.isOptional ? [] : [{ required: true }];
  const row = { key, type, isShown, disabled, title: t(field.title), rules, placeholder: 'base.pleaseSelect' };
  switch (field.type) {
    case 'text': {
      const { message, ...parts } = textParts(field);
      return {
        ...row,
        ...parts,
        type: field.isNumeric ? 'number' : 'text',
        placeholder: 'base.pleaseEnter',
        rules: [...rules, { custom: message }],
      };
    }
    case 'pick':
      return { ...row, options: field.options, config: { layout: field.options[0]?.desc ? 'single:title+desc' : 'single' } };
    case 'page':
      return { ...row, routeName: field.route, params: field.params };
    case 'image':
      return row;
  }
}
