/*
 * Shows a small menu over the sign-in page, with rows for the demo, the local connection and the
 * choice of a test site. The rows are built anew on each render and filtered by edition and
 * package, so what is drawn is already the permitted set. Pressing a row first calls onClose and
 * then the row's action; the veil behind the menu and the system's close request call onClose
 * alone. The component holds no state: the parent decides through visible whether the menu is
 * there.
 */
import { Fragment } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isTestPackage } from '../../base/config';
import type { RouteName } from '../../base/routes';
import type { SiteEntry } from '../../base/types';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { Card } from '../../ui/newui/Card';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { ModalWindow } from '../../ui/shared/overlays/ModalWindow';
import { hasDemo } from './editions';

interface Props {
  visible: boolean;
  onClose: () => void;
  onLoginExperience: () => void;
  /**
   * Navigation is left to the parent, which receives the route and, for the site row, its
   * parameters.
   */
  onOpen: (route: RouteName, params?: object) => void;
  defaultSite?: SiteEntry;
}

/** What the sign-in page offers besides signing in. */
export function ManageModal({ visible, onClose, onLoginExperience, onOpen, defaultSite }: Props) {
  const { t } = useI18nFormat();
  const { top } = useSafeAreaInsets();
  // Hidden rows are removed here, before the dividers are placed by index, so the first visible
  // row never gets a divider above it. The labels serve as React keys and therefore have to differ
  // from each other.
  const rows = [
    { label: t('login.experienceSite'), shown: hasDemo && AppTheme.headerKey !== 'CRV', act: onLoginExperience },
    { label: t('login.localConfig'), shown: true, act: () => onOpen('directConnection/login') },
    {
      label: t(defaultSite?.title ?? '') || 'Test Site',
      shown: isTestPackage && !!AppTheme.haveSite,
      icon: 'icon_app_arrowDrop',
      // Without a default site the area is undefined, and the site list then opens with no card
      // marked.
      act: () => onOpen('login/siteSelect', { site: defaultSite?.area }),
    },
  ].filter(({ shown }) => shown);

  return (
    <ModalWindow animationType="fade" visible={visible} onRequestClose={onClose}>
      <Pressable accessibilityLabel={t('message.close')} onPress={onClose} style={styles.veil} />
      <View pointerEvents="box-none" style={[styles.place, { top: top + 60 }]}>
        <Card
          borderGradientColors={['rgba(255, 255, 255, 0.34)', 'rgba(255, 255, 255, 0.04)']}
          backgroundGradientColors={['#30353B', '#202227']}
          contentStyle={styles.menu}
        >
          {rows.map(({ label, icon, act }, place) => (
            <Fragment key={label}>
              {place > 0 && <View style={styles.divider} />}
              <Pressable
                accessibilityRole="button"
                style={styles.row}
                onPress={() => {
                  // Closing comes first, so the actions needn't close the menu themselves.
                  onClose();
                  act();
                }}
              >
                <Text style={styles.label}>{label}</Text>
                {icon && <CustomIcon name={icon} size={16} color={AppTheme.newDescColor} />}
              </Pressable>
            </Fragment>
          ))}
        </Card>
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(22, 23, 27, 0.9)' },
  place: { position: 'absolute', right: 20 },
  menu: { minWidth: 187, padding: 0 },
  divider: { height: 1, marginHorizontal: 20, backgroundColor: 'rgba(15, 15, 16, 0.75)' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 16, paddingHorizontal: 20 },
  label: { fontSize: 14, color: '#fff' },
});
