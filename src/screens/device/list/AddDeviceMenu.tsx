import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { dieselGenerator_ODM } from '../../../base/brandFeatures';
import { openRoute } from '../../../base/navigationRef';
import type { RouteName } from '../../../base/routes';
import { useRights } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { lookStyles } from '../../../ui/look/colors';
import { useUserLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CircleButton } from '../../../ui/newui/CircleButton';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ModalWindow } from '../../../ui/shared/overlays/ModalWindow';
import { type AddFlowParams, INSTALLER_LIST } from '../shared/backToDeviceList';

const ENTRIES: { text: string; route: RouteName; isShown?: (flow: AddFlowParams) => boolean }[] = [
  { text: 'captureRods.scanToAdd', route: '/station/device/scanDevice' },
  { text: 'overView.addEquipment', route: '/station/device/scanCaptureRods' },
  {
    text: 'device.thirdPartyDevices',
    route: '/station/device/selectDeviceType',
    isShown: () => dieselGenerator_ODM.includes(AppTheme.headerKey),
  },
  { text: 'device.scanDevice', route: '/station/device/scanDeviceByReqest', isShown: ({ from }) => from === INSTALLER_LIST },
];

/** The add button of a device list's header, with the ways to add behind it. */
export function AddDeviceMenu({ stationId, from, deviceNum = 0 }: AddFlowParams) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const isNew = useUserLook() === 'new';
  const { top } = useSafeAreaInsets();
  const [isOpen, setOpen] = useState(false);
  const close = useCallback(() => setOpen(false), []);
  useFocusEffect(useCallback(() => close, [close]));
  const mayAdd = useRights()('device_add') !== 'deny';
  if (!mayAdd) return null;

  const flow = { stationId, deviceNum, from };
  const button = { accessibilityLabel: t('device.add'), onPress: () => setOpen(true) };
  return (
    <>
      {isNew ? (
        <CircleButton {...button}>
          <CustomIcon name="icon_app_button_add" size={22} color={AppTheme.newLabelColor} />
        </CircleButton>
      ) : (
        <Pressable {...button} accessibilityRole="button" hitSlop={12} style={styles.add}>
          <CustomIcon name="icon_app_add_24" size={24} color="#fff" />
        </Pressable>
      )}
      <ModalWindow visible={isOpen} onRequestClose={close}>
        <Pressable accessibilityLabel={t('message.close')} onPress={close} style={[StyleSheet.absoluteFill, styles.mask]} />
        <View style={[styles.menu, { top: Math.max(top + 52, 76) }]}>
          {ENTRIES.filter(({ isShown }) => isShown?.(flow) ?? true).map(({ text, route }, index) => (
            <Pressable
              key={route}
              accessibilityRole="button"
              onPress={() => {
                close();
                openRoute(route, flow);
              }}
              style={[styles.entry, index > 0 && styles.line]}
            >
              <Text>{t(text)}</Text>
            </Pressable>
          ))}
        </View>
      </ModalWindow>
    </>
  );
}

const useStyles = lookStyles((colors) => ({
  add: { marginHorizontal: 16 },
  mask: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  menu: {
    position: 'absolute',
    right: 12,
    minWidth: 150,
    maxWidth: 300,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: colors.card,
  },
  entry: { paddingVertical: 14 },
  line: { borderTopWidth: 1, borderColor: colors.line },
}));
