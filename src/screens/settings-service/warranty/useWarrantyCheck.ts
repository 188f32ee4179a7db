/*
 * Keeps the state of a warranty search and turns the cloud's reply codes into a result, a toast or
 * a notice. Input is normalized on its way into sn, and the error and canCheck are derived from it
 * on each render, so they cannot fall out of step.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { navigate } from '../../../base/navigationRef';
import { sessionOver } from '../../../core/cloud/http';
import { queryWarrantyBySn, type WarrantyResult } from '../../../core/cloud/serviceApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { i18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { getSnFormatError, normalizeSn } from './warrantyRules';

/** One serial number, and what the cloud knows of its warranty. */
export function useWarrantyCheck() {
  const toast = useToast();
  const [sn, setSn] = useState('');
  const [resultData, setResultData] = useState<WarrantyResult>();
  const [syncModalVisible, setSyncModalVisible] = useState(false);
  const [loading, run] = useBusy();
  const snError = getSnFormatError(sn);
  const canCheck = !!sn && !snError && !loading;

  const onSnChange = (text: string) => setSn(normalizeSn(text));
  // Serves both an empty reply and a thrown error. An ended session is left out, so it brings no
  // toast here.
  const tellFailure = (error?: unknown) => error !== sessionOver && toast(i18nFormat('search.failed'));
  const check = async () => {
    Keyboard.dismiss();
    const reply = await queryWarrantyBySn(sn);
    if (!reply) tellFailure();
    else if (reply.code === 'OUT_OF_SCOPE') toast(i18nFormat('service.warranty.notFound'));
    else if (reply.code === 'SYNC_PENDING') setSyncModalVisible(true);
    else if (reply.code === 'SUCCESS' && reply.data) setResultData(reply.data);
  };

  return {
    sn,
    snError,
    loading,
    canCheck,
    resultData,
    syncModalVisible,
    onSnChange,
    scan: () => navigate('/station/device/barCodeScanner', { fieldName: 'SN', callback: onSnChange }),
    // The guard sits here as well as on the button, because the keyboard's submit key calls this
    // directly.
    onCheck: () => canCheck && run(check, tellFailure),
    closeSync: () => setSyncModalVisible(false),
    closeResult: () => setResultData(undefined),
    // Clears the number too, unlike closeResult.
    backToForm() {
      setResultData(undefined);
      setSn('');
    },
  };
}

export type WarrantyCheck = ReturnType<typeof useWarrantyCheck>;
