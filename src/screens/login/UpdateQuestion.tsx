/*
 * Asks once after mounting whether newer code exists, and offers to load it. The two flags follow
 * one another: isAsking shows the question, and agreeing swaps it for isLoading, which covers the
 * screen during the download. Both looks share this flow and differ only in their dialogs and
 * masks.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { showToast } from '../../base/toast';
import { i18nFormat } from '../../i18n';
import { loadNewCode, newCodeAvailable } from '../../platform/updates';
import { ConfirmModal as ClassicConfirmModal } from '../../ui/classic/ConfirmModal';
import { LoadingMaskModal } from '../../ui/classic/LoadingMaskModal';
import { ConfirmModal } from '../../ui/newui/ConfirmModal';
import { MaskLoading } from '../../ui/newui/MaskLoading';

/** Newer code of the app can be had: fetched and started when the user agrees. */
export function UpdateQuestion({ isNew = false }: { isNew?: boolean }) {
  const [isAsking, setAsking] = useState(false);
  const [isLoading, setLoading] = useState(false);

  useEffect(() => {
    // The answer goes straight into isAsking. A failed check is ignored on purpose of the empty
    // handler: no question appears and no error is shown.
    newCodeAvailable().then(setAsking, () => {});
  }, []);

  const update = async () => {
    // The question is hidden before the mask appears, so the two don't overlap.
    setAsking(false);
    setLoading(true);
    try {
      await loadNewCode();
    } catch {
      showToast(i18nFormat('base.nework_error'));
    } finally {
      // Runs after success and failure alike; without it a failed download would leave the mask
      // up.
      setLoading(false);
    }
  };

  // The shared content needs white text in the new look and dark text in the classic one.
  const color = isNew ? '#fff' : '#111';
  const content = (
    <View>
      <Text style={[styles.title, { color }]}>{i18nFormat('updates.subTit')}</Text>
      <Text style={{ color }}>{i18nFormat('updates.content')}</Text>
    </View>
  );
  if (isNew) {
    return (
      <>
        <ConfirmModal
          visible={isAsking}
          header="updates.alert"
          content={content}
          confirmText="inverter.update"
          onConfirm={update}
          onCancel={() => setAsking(false)}
        />
        <MaskLoading visible={isLoading} />
      </>
    );
  }
  return (
    <>
      <ClassicConfirmModal
        visible={isAsking}
        title={i18nFormat('updates.alert')}
        content={content}
        confirmText={i18nFormat('inverter.update')}
        confirm={update}
        cancel={() => setAsking(false)}
      />
      <LoadingMaskModal visible={isLoading} />
    </>
  );
}

const styles = StyleSheet.create({ title: { fontWeight: 'bold', marginBottom: 8 } });
