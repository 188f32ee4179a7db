import { useState } from 'react';
import { getH5Url, h5Url } from '../../../base/config';
import { navigationRef } from '../../../base/navigationRef';
import { UserSettingApi } from '../../../core/cloud/accountApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useAppDispatch, useAppSelector } from '../../../core/store';
import { getUserDetail } from '../../../core/store/user';
import { openLink } from '../../../platform/system';
import { AppTheme } from '../../../theme';

export interface StatementProps {
  visible: boolean;
  /** On the way into a page: without agreement there is no way on. */
  showChecxBox?: boolean;
  /** After a yes and after a no; the caller hides the modal. */
  confirmCallBack?: () => void;
}

/** The disclaimer of parameter settings: its page, and what the user says to it. */
export function useStatement({ showChecxBox = false, confirmCallBack }: Omit<StatementProps, 'visible'>) {
  const { locale, defaultSite } = useAppSelector(({ app }) => app);
  const dispatch = useAppDispatch();
  const [hasAgreed, setAgreed] = useState(false);
  const [isLastTime, setLastTime] = useState(false);
  const [isBusy, run] = useBusy();
  const address = getH5Url(h5Url.Statement, defaultSite ? defaultSite.area : undefined);
  const uri = `${address}locale=${locale}&odm=${AppTheme.headerKey}`;

  return {
    uri,
    /** Other web sites open in the phone's browser. */
    admits: ({ url }: { url: string }) => {
      if (url === uri || !/^https?:/.test(url)) return true;
      openLink(url).then((isOpen) => isOpen || console.log('The phone cannot open', url));
      return false;
    },
    boxes: [
      { text: 'agreeStatement', isTicked: hasAgreed, toggle: () => setAgreed(!hasAgreed) },
      { text: 'noMind', isTicked: isLastTime, toggle: () => setLastTime(!isLastTime) },
    ],
    canConfirm: !showChecxBox || hasAgreed,
    isBusy,
    confirm: () =>
      run(async () => {
        if (showChecxBox && isLastTime) {
          await UserSettingApi.statementDeny();
          dispatch(getUserDetail());
        }
        confirmCallBack?.();
      }),
    cancel: () => {
      if (showChecxBox) navigationRef.goBack();
      confirmCallBack?.();
    },
  };
}
