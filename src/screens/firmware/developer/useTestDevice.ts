import { useEffect, useRef, useState } from 'react';
import { checkDeviceInfo } from '../../../device/firmware/deviceInfo';
import { bleLink, connectAndBound, type ScannedDevice, scanDevices, stopConnect, stopScan } from '../../../device/link/ble';
import { alert } from '../../../platform/alert';
import { useBluetooth } from '../../direct-connection/shared/useBluetooth';

const SCAN_MS = 20_000;

/** Scan, connect and read, for any device in reach. */
export function useTestDevice() {
  const { isOn, isGranted, turnOn } = useBluetooth();
  const [found, setFound] = useState<ScannedDevice[]>([]);
  const [isScanning, setScanning] = useState(false);
  const [isConnecting, setConnecting] = useState(false);
  const [device, setDevice] = useState<ScannedDevice>();
  const [info, setInfo] = useState<Awaited<ReturnType<typeof checkDeviceInfo>>>();
  const wanted = useRef('');
  useEffect(
    () => () => {
      if (wanted.current) stopConnect(wanted.current);
    },
    [],
  );

  useEffect(() => {
    if (!isScanning) return;
    setFound([]);
    scanDevices(setFound);
    const timer = setTimeout(() => setScanning(false), SCAN_MS);
    return () => {
      clearTimeout(timer);
      stopScan();
    };
  }, [isScanning]);

  async function onConnected(connected: ScannedDevice) {
    setConnecting(false);
    alert('连接成功', `已成功连接到设备: ${connected.name}`);
    setDevice(connected);
    stopScan();
    try {
      setInfo(await checkDeviceInfo((fields) => bleLink.read(fields)));
    } catch (error) {
      alert('获取设备信息失败', (error as Error).message);
    }
  }

  function onFailed(reason: string) {
    setConnecting(false);
    setDevice(undefined);
    alert('连接失败', `无法连接到设备: ${reason}`);
  }

  function connect(chosen: ScannedDevice) {
    if (!isOn) return alert('蓝牙未开启', '请先开启蓝牙');
    if (!isGranted) return alert('蓝牙权限未开启', '请先开启蓝牙权限');
    wanted.current = chosen.id;
    setConnecting(true);
    setInfo(undefined);
    connectAndBound(chosen, onConnected, onFailed, true);
  }

  function disconnect() {
    stopConnect(wanted.current);
    setDevice(undefined);
    setInfo(undefined);
    alert('已断开连接', '蓝牙连接已断开');
  }

  const obstacle = isOn ? (isGranted ? undefined : '蓝牙权限未开启') : '蓝牙未开启';
  return { obstacle, turnOn, found, isScanning, setScanning, isConnecting, device, info, connect, disconnect };
}
