/*
 * Keeps one modal for two uses: the question at mount, with boxes, and reading on demand, without
 * them. The look picks the modal, and both variants take the same props.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { StatementModal } from './StatementModal';
import { StatementModalNew } from './StatementModalNew';

/** The link to the disclaimer. When it mounts, it asks users who have not opted out for their agreement, unless `asks` is off. */
export function StatementLink({ asks = true }: { asks?: boolean }) {
  const { t } = useI18nFormat();
  const Modal = useLook() === 'new' ? StatementModalNew : StatementModal;
  // User info that is not there counts as not opted out.
  const hasOptedOut = useAppSelector(({ app }) => !!app.appUserInfo?.statementDeny);
  // The initial value is used at mount only, so a later change of the opt-out neither opens nor
  // closes the modal. Closing keeps `showChecxBox`, so the boxes do not change as the modal goes.
  const [state, setState] = useState({ visible: asks && !hasOptedOut, showChecxBox: true });
  return (
    <>
      <Text accessibilityRole="button" color="accent" onPress={() => setState({ visible: true, showChecxBox: false })} style={styles.link}>
        {t('Statement')}
      </Text>
      <Modal {...state} confirmCallBack={() => setState({ ...state, visible: false })} />
    </>
  );
}

const styles = StyleSheet.create({ link: { alignSelf: 'center', paddingHorizontal: 16, paddingVertical: 8 } });
