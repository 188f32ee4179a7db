/*
 * Lists the platforms of `odmList`, narrowed by a search, and hands the picked one back to the
 * page below. Caller and page agree on the key through `routeKey`, which names both where the
 * present choice is found and where the new one is put. `ticket` goes back untouched.
 */
import { useLayoutEffect, useState } from 'react';
import { odmList } from '../../../base/brandFeatures';
import type { ScreenProps } from '../../../base/routes';
import { returnBelow } from '../../../core/hooks/returnValue';
import { useI18nFormat } from '../../../i18n';
import { OptionListPage } from '../../../ui/forms/classic/OptionListPage';
import type { Picked } from './company';

declare module '../../../base/routes' {
  interface RouteParams {
    /** The present choice stands under the key that `routeKey` names. */
    '/common/option': { routeKey: string; ticket?: unknown; [key: string]: unknown };
  }
  interface RouteResults {
    '/common/option': { platformCode?: Picked; ticket?: unknown };
  }
}

const brands = odmList.map(({ label, value }) => ({ text: label, value }));

export default function StationCommonOption({ navigation, route }: ScreenProps<'/common/option'>) {
  const { t } = useI18nFormat();
  // With `routeKey` 'platformCode' this reads `params.platformCode`. That may be an object, as the
  // company forms send it, or a bare value; `current` is made from the value in either case.
  const { routeKey, ticket, [routeKey]: present } = route.params;
  useLayoutEffect(() => navigation.setOptions({ title: t('register.platform') }), [navigation, t]);
  const [search, setSearch] = useState('');
  return (
    <OptionListPage
      search={search}
      setSearch={setSearch}
      rows={brands.filter(({ text }) => text.toLowerCase().includes(search.toLowerCase()))}
      current={String(typeof present === 'object' ? (present as Picked | null)?.value : present)}
      choose={(option) => navigation.isFocused() && returnBelow<'/common/option'>({ [routeKey]: option, ticket })}
    />
  );
}
