/*
 * Shows the stored station's name with an arrow, and opens the list of stations on a press.
 * Whether the list is open is state of this component, while the choice itself travels through the
 * store: the switcher dispatches it and the name is read from there again. Once useIsDrawn returns
 * true, the switcher is mounted even while closed, since its effect also corrects the stored
 * choice.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { useIsDrawn } from '../../core/hooks/useIsDrawn';
import { useAppSelector } from '../../core/store';
import { useI18nFormat } from '../../i18n';
import { screenWidth } from '../../theme/style';
import { CustomIcon } from '../shared/icons/icons';
import { StationSwitcher } from './StationSwitcher';

/** The station's name in the header, and behind it the owner's other stations. */
export function OwnerStationTitle({ color, arrow = 'icon_app_arrow-down_16' }: { color: string; arrow?: string }) {
  const { t } = useI18nFormat();
  const name = useAppSelector(({ user }) => user.ownerSelectStation.name);
  const [isOpen, setOpen] = useState(false);
  const isDrawn = useIsDrawn();
  return (
    <>
      <TouchableOpacity accessibilityRole="button" aria-expanded={isOpen} hitSlop={8} onPress={() => setOpen(true)} style={styles.title}>
        <Text numberOfLines={1} style={[styles.name, { color }]}>
          {name || t('station.title')}
        </Text>
        <CustomIcon name={arrow} size={20} color={color} />
      </TouchableOpacity>
      {isDrawn && <StationSwitcher visible={isOpen} onClose={() => setOpen(false)} />}
    </>
  );
}

/**
 * A long name is cut at 60 % of the screen's width, for example at 225 of 375.
 */
const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: 8, marginLeft: 16 },
  name: { maxWidth: Math.floor(screenWidth * 0.6), fontSize: 16, lineHeight: 24 },
});
