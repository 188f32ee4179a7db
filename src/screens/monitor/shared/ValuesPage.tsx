/*
 * Frames a page of values with pull-to-refresh and settles what stands in the body: the values, a
 * loading sign or an empty note. The note offers a retry button only after a failure.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { Loadable } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { Loading } from '../../../ui/look/Busy';
import { Empty } from '../../../ui/look/Empty';
import { PageFrame } from '../../../ui/look/PageFrame';

type Props = { source: Loadable<unknown>; isEmpty: boolean; children?: ReactNode };

/** A page of a device's present values. After a failed fetch it shows none: the old ones would pass for present. */
export function ValuesPage({ source: { hasFailed, isWaiting, isRefreshing, refresh }, isEmpty, children }: Props) {
  const { t } = useI18nFormat();
  const hasValues = !isEmpty && !hasFailed;
  const nothing = hasFailed ? <Empty text={t('noData')} buttonText={t('base.retry')} onPress={refresh} /> : <Empty text={t('noData')} />;
  // Loading goes before the note, so a retry replaces the failure text at once. The refresh sign
  // of the list shows only above values, which avoids two loading signs at a time.
  const instead = isWaiting || isRefreshing ? <Loading /> : nothing;
  return (
    <PageFrame>
      <RefreshView showLastUpdateTime isLoading={isRefreshing && hasValues} onRefresh={refresh} contentContainerStyle={styles.content}>
        {hasValues ? children : instead}
      </RefreshView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1 } });
