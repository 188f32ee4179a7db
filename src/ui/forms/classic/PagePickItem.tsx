import { type ReactNode, useEffect, useState } from 'react';
import { isEmptyLike } from '../../../base/numbers';
import { directConnect } from '../../../device/link/connection';
import { useI18nFormat } from '../../../i18n';
import type { FormValues, PickedRecord } from '../rules/types';
import { useOnChange } from '../useOnChange';
import type { ValuePage } from '../valuePage';
import { opensWorkModes } from '../valuePage';
import { useValuePage } from './CommonRouteLink';
import type { ItemProps } from './ItemRow';
import { RowArrow, ValueRow } from './ValueRow';

type Picked = PickedRecord | string | number;

export type PagePickItemProps = ItemProps & {
  type?: string;
  route?: ValuePage;
  extraParams?: object;
  withCommonPrefix?: boolean;
  topValue?: FormValues;
  value?: Picked | Picked[] | null;
  /** Shown in place of the value's own text. */
  displayText?: string;
  /** Given, the star shows even on a row that may stay empty. */
  requiredStyle?: unknown;
  placeholder?: string;
  placeholderAndSuffix?: ReactNode;
  suffix?: ReactNode;
  onChange?: (chosen: unknown) => void;
};

/** Letters that would turn the whole line around. */
const RIGHT_TO_LEFT = /[\u0590-\u059F\u0600-\u06FF\u0700-\u074F\u0750-\u077F\u07C0-\u07FF]/g;

const textOf = (picked: Picked) => String(typeof picked === 'object' ? picked.text || (picked.value ?? '') : picked);

export function pickedText(value: PagePickItemProps['value']) {
  const list = (Array.isArray(value) ? value : [value]).filter((one): one is Picked => !isEmptyLike(one));
  return list.map(textOf).join('/').replace(/\r?\n/g, '').replace(RIGHT_TO_LEFT, '');
}

/** The row that leads to the work modes of the connected device shows the chosen one by its name. */
function useWorkModeName(route = '', mode: unknown) {
  const { t } = useI18nFormat();
  const [key, setKey] = useState('');
  useEffect(() => {
    if (!opensWorkModes(route)) return;
    let isShown = true;
    import('../../../device/settings/deviceOptions').then(({ getWorkModeList }) => {
      const found = getWorkModeList({ sn: directConnect.sn ?? '', values: {} }).find(({ value }) => value === mode);
      if (isShown) setKey(found?.text ?? '');
    });
    return () => {
      isShown = false;
    };
  }, [route, mode]);
  return key && t(key);
}

/** A row of a classic form whose value is chosen on a page of its own. */
export function PagePickItem({
  type,
  route,
  extraParams,
  withCommonPrefix,
  topValue,
  value,
  displayText,
  requiredStyle,
  placeholder,
  placeholderAndSuffix,
  suffix,
  onChange,
  ...row
}: PagePickItemProps) {
  const [message, setMessage] = useState(row.error);
  useOnChange(row.error, () => setMessage(row.error));
  useOnChange(value, () => !isEmptyLike(value) && setMessage(null));
  const open = useValuePage({ type, route, extraParams, withCommonPrefix, values: topValue }, (chosen) => {
    onChange?.(chosen);
    setMessage(null);
  });
  const workMode = useWorkModeName(route, topValue?.value);
  const text = displayText || workMode || pickedText(value);
  return (
    <ValueRow
      {...row}
      {...(!!requiredStyle && { isRequired: true, showRequired: true })}
      kind="page"
      text={text}
      isShowing={!!text}
      isGreyed={row.readOnly}
      placeholder={placeholder}
      suffix={(!text && placeholderAndSuffix) || (suffix ?? <RowArrow layout={row.layout} />)}
      own={message}
      onPress={open}
    />
  );
}
