import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { isDeviceNetwork } from '../../../base/deviceNetwork';
import type { ScreenProps } from '../../../base/routes';
import { changeConnection } from '../../../device/link/connection';
import { closeTcp, host } from '../../../device/link/tcp';
import { bytesToText, textToBytes } from '../../../device/link/values';
import { onChange, ownIp } from '../../../platform/network';
import { openUdp, type UdpSocket } from '../../../platform/udp';
import { endBleLink } from '../session';
import { DISCOVERY, type DiscoveredModule, parseDiscoveryReply, withModule } from './discovery';

/** In its own network every device has this address. */
const OWN_ADDRESS = '10.10.100.254';

/** Looks for the communication modules in the phone's Wi-Fi, and leads to the login of the one that is picked. */
export function useWifiConnection({ navigation }: ScreenProps) {
  const [isOnWifi, setOnWifi] = useState(false);
  const [isSearching, setSearching] = useState(false);
  const [modules, setModules] = useState<DiscoveredModule[]>([]);
  const socket = useRef<UdpSocket>(undefined);
  const isFocused = useIsFocused();

  useEffect(() => onChange(({ type }) => setOnWifi(type === 'wifi')), []);

  const search = useCallback(() => {
    setSearching(true);
    setModules([]);
    closeTcp();
    socket.current?.close();
    socket.current = openUdp({
      data: (bytes) => {
        const module = parseDiscoveryReply(bytesToText(bytes));
        if (!module) return;
        setModules((list) => withModule(list, module));
        setSearching(false);
      },
      close: () => setSearching(false),
    });
    socket.current.send(textToBytes(DISCOVERY.query), DISCOVERY.host, DISCOVERY.port);
  }, []);

  // Not while a session lies on this page: a search would end it.
  const mayStart = useRef(isFocused);
  mayStart.current = isFocused;
  useEffect(() => {
    if (isOnWifi && mayStart.current) search();
  }, [isOnWifi, search]);
  useEffect(() => () => socket.current?.close(), []);

  const pick = async ({ key, header, targetPort }: DiscoveredModule) => {
    const ip = await ownIp().catch(() => undefined);
    endBleLink();
    closeTcp();
    Object.assign(host, { host: isDeviceNetwork(ip) ? OWN_ADDRESS : key, port: targetPort });
    changeConnection({ isTcp: true, httpLogin: false });
    navigation.navigate('/directConnection/userLogin', { from: 'wifi', moduleName: header });
  };

  return { isOnWifi, isSearching, modules, search, pick };
}
