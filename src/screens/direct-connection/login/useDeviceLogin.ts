import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { Config } from '../../../base/config';
import type { ScreenProps } from '../../../base/routes';
import { StorageUtils } from '../../../base/storage';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useLatest } from '../../../core/hooks/useLatest';
import { checkNeedUpgrade } from '../../../device/firmware/needUpgrade';
import { isTBQDirectDevice } from '../../../device/identity/directDevice';
import { startBleTimer } from '../../../device/link/ble';
import { changeConnection } from '../../../device/link/connection';
import { readPatiently } from '../../../device/link/link';
import { takeTarget } from '../../../device/link/protocol';
import { closeTcp } from '../../../device/link/tcp';
import { i18nFormat } from '../../../i18n';
import { showToast } from '../../../ui/classic/Toast';
import { endBleLink, openDeviceSession } from '../session';
import { useLoading } from '../useLoading';
import { judgeLogin, type ReachedBy } from './judgeLogin';
import {
  getDirectLoginAttemptsKey,
  getDirectLoginPasswordReadParams,
  getDirectLoginStoredPassword,
  identity,
  keeperOf,
  type LoginRole,
  serialNumberOf,
} from './loginRegisters';
import type { ChangedPassword } from './useNewPassword';

declare module '../../../base/routes' {
  interface RouteParams {
    '/directConnection/userLogin':
      | {
          from: ReachedBy;
          showPWD?: boolean;
          isTBQ?: boolean;
          /** Absent over Wi-Fi. */
          device?: { id: string; name: string };
          /** What the list over Wi-Fi called the device. */
          moduleName?: string;
        }
      | undefined;
  }
}

export type DeviceLoginProps = ScreenProps<'/directConnection/userLogin'>;

const ROLES: LoginRole[] = ['OWNER', 'DISTRIBUTOR'];

const refuse = (key: string) => showToast({ title: i18nFormat(key), type: 'error' });

/** The login to a device: reads its passwords, decides, and opens the pages of the device. */
export function useDeviceLogin({ navigation, route }: DeviceLoginProps) {
  const { from, device, moduleName, ...params } = route.params ?? { from: 'bluetooth' };
  const isOverWifi = from === 'wifi';
  const isTBQ = !isOverWifi && (!!params.isTBQ || isTBQDirectDevice(device?.name));
  const [form, setForm] = useState({ loginType: 'DISTRIBUTOR' as LoginRole, password: '' });
  /** The roles for which the device is known to keep a password. */
  const [asked, setAsked] = useState(params.showPWD ? ROLES : []);
  const showPWD = asked.includes(form.loginType);
  /** What the last read gave; only helps to see a typing error. */
  const [stored, setStored] = useState<{ role: LoginRole; password?: string }>();
  const [reminder, setReminder] = useState('');
  /** Of the cloud's answer, without which nobody gets in over Bluetooth. */
  const [check, setCheck] = useState<'open' | 'failed'>();
  const latest = useLatest();
  const { isLoading, isLate, start, end } = useLoading();

  useFocusEffect(
    useCallback(() => {
      changeConnection({ isLoginPage: true });
      return () => {
        changeConnection({ isLoginPage: false });
      };
    }, []),
  );

  // The pages of the device lie on this one: with it the session ends. It is unmounted only after its transition, when the next one may have begun.
  const id = device?.id;
  useEffect(() => navigation.addListener('beforeRemove', () => void (id ? endBleLink(id) : closeTcp())), [navigation, id]);

  useReturnedValue<ChangedPassword>(({ password }) => setForm((now) => ({ ...now, password })));

  const fail = (key: string) => {
    end();
    refuse(key);
  };
  const remind = (text: string) => {
    end();
    setReminder(text);
  };

  async function login(keepsPasswords = showPWD): Promise<void> {
    const { loginType: role, password: typed } = form;
    changeConnection({ btnLogin: true });
    start();
    StorageUtils.add('loginUserType', role);
    const target = takeTarget();
    const place = { showPWD: keepsPasswords, isTBQ };
    const fields = [...getDirectLoginPasswordReadParams(role, place), ...identity];
    const { values, failure } = await latest(readPatiently((some) => target.read(some), fields));
    const sn = serialNumberOf(isTBQ ? values.DeviceSN : values.SN, device?.name);
    if ((failure && failure !== 'refused') || !sn) return fail('login.fail');

    // The version may not have been readable when the device was connected.
    if (!keepsPasswords && !isOverWifi) {
      const keeper = keeperOf(values, device?.name, role, isTBQ);
      if (keeper === 'unknown') return fail('login.fail');
      if (keeper !== 'nobody') {
        setAsked(keeper === 'device' ? ROLES : [...asked, role]);
        return typed ? login(true) : fail('login.pwdEmpty');
      }
    }

    const outcome = judgeLogin({ ...place, role, from, typed, values, factoryPassword: Config.DEFAULT_DEVICE_PASSWORD });
    switch (outcome.kind) {
      case 'unread':
        return fail('login.fail');
      case 'locked':
        return remind(i18nFormat('directConnection.accountLocked'));
      case 'miscounted':
        target.write({ [getDirectLoginAttemptsKey(role)]: outcome.attempts });
        return remind(i18nFormat('directConnection.loginAttemptError', { number: outcome.attempts }));
      case 'mustChange':
        end();
        if (navigation.isFocused()) navigation.navigate('/directConnection/forceUpdatePwd', { loginRole: role, isTBQ });
        return;
    }
    if (keepsPasswords || isOverWifi) setStored({ role, password: getDirectLoginStoredPassword(values, role, isTBQ) });
    openDeviceSession(sn, values, role);
    if (outcome.kind === 'wrong') return fail('login.passwordError');
    changeConnection({ btnLogin: false });
    if (outcome.resetsAttempts) await latest(target.write({ [getDirectLoginAttemptsKey(role)]: 0 }));

    // The reads may have taken long: the cloud has its own time to answer.
    start();
    setCheck('open');
    const upgrade = isOverWifi ? false : await latest(checkNeedUpgrade({ ...values, sn }));
    if (upgrade === 'error') return setCheck('failed');
    setCheck(undefined);
    end();
    if (!navigation.isFocused()) return;
    if (upgrade) {
      const facts = Object.fromEntries(identity.map((field) => [field, values[field]]));
      const deviceInfo = { ...facts, ...device, sn };
      return navigation.navigate('/directConnection/bleForceUpgrade', { ...upgrade, deviceInfo, upgradeFrom: 'directConnection', from });
    }
    navigation.navigate('directConnection', { screen: 'directConnection/home', params: { from } });
    if (!isOverWifi) startBleTimer();
  }

  const isInstaller = form.loginType === 'DISTRIBUTOR';
  const needsPassword = showPWD || isInstaller;
  return {
    deviceName: device?.name ?? moduleName,
    form,
    setForm,
    needsPassword,
    /** The device can be told another password. */
    canReset: showPWD,
    isReady: !needsPassword || !!form.password,
    /** The message under the password while it is typed. */
    hint: (password: string | undefined) => {
      if (!password) return 'login.pwdEmpty';
      const isKnown = stored?.role === form.loginType && stored.password !== undefined;
      return isKnown && stored.password !== password ? 'login.passwordError' : '';
    },
    isLoading,
    login: () => login(),
    forgetPassword: () => navigation.navigate('/directConnection/forgetPwd', { loginRole: form.loginType, isTBQ }),
    reminder,
    closeReminder: () => setReminder(''),
    isOffline: check === 'failed' || (check === 'open' && isLate),
    closeOffline: () => {
      // Whoever has read that there is no connection is not taken into the device by a late answer.
      latest.drop();
      setCheck(undefined);
      end();
    },
    goBack: () => (from === 'barcode' ? navigation.popTo('directConnection/login') : navigation.goBack()),
  };
}
