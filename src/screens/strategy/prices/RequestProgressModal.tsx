import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusMark } from '../../../assets/images/StatusMark';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { Spinner } from '../../../ui/shared/progress/Spinner';
import { LoadingModal } from '../shared/LoadingModal';
import type { PlanPush } from './usePlanPush';

const UNLOCK_AFTER = 60_000;

type Props = { push: PlanPush; title?: string; onClosed: () => void };

/** What becomes of a push. One that takes long can be left after a minute. */
export function RequestProgressModal({ push, title = 'AIMode.Strategy.Update', onClosed }: Props) {
  const { t } = useI18nFormat();
  const { accent } = useColors();
  const { isOpen, loading, succeeded } = push;
  const errMsg = succeeded ? '' : (push.errMsg ?? t('sendFail'));
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    setLate(false);
    if (!loading) return;
    const timer = setTimeout(() => setLate(true), UNLOCK_AFTER);
    return () => clearTimeout(timer);
  }, [loading]);
  const isLocked = loading && !isLate;
  const close = () => {
    if (isLocked) return;
    push.close();
    onClosed();
  };
  if (useLook() === 'new')
    return <LoadingModal noSendCommand visible={isOpen} loading={loading} errMsg={errMsg} content={t(title)} close={close} />;
  return (
    <Confirm
      kind="notice"
      visible={isOpen}
      title={t('directConnection.basicParams.schedule')}
      confirmText={t('base.affirm')}
      disabled={isLocked}
      onCancel={close}
    >
      <View accessibilityLiveRegion="polite" style={styles.body}>
        {loading ? (
          <Spinner size={36} color={accent} />
        ) : (
          <View accessible accessibilityRole="image" accessibilityLabel={t(succeeded ? 'successText' : 'failedText')}>
            <StatusMark kind={succeeded ? 'success' : 'failure'} size={36} />
          </View>
        )}
        <Text>{t(title)}</Text>
        {!loading && !!errMsg && <Text color="danger">{errMsg}</Text>}
      </View>
    </Confirm>
  );
}

const styles = StyleSheet.create({ body: { alignItems: 'center', gap: 12, paddingVertical: 12 } });
