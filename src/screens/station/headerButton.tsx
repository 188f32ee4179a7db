import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useHandlers } from '../../core/hooks/useHandlers';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { useLook } from '../../ui/look/look';
import { CircleButton } from '../../ui/newui/CircleButton';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { type RoleProps, TouchWithRoleControl } from '../../ui/shared/rights/roleControls';

const KINDS = {
  add: { label: 'base.add', classic: 'icon_app_add_24', new: 'icon_app_button_add' },
  edit: { label: 'base.edit', classic: 'icon_app_edit', new: 'icon_app_button_edit' },
  delete: { label: 'base.del', classic: 'icon_app_delete_24', new: 'icon_app_button_delete' },
};

/** Puts a button at the right of the page's header; without a kind there is none. */
export function useHeaderButton(kind: keyof typeof KINDS | false, onPress: () => void, { action, noDisable }: RoleProps = {}) {
  const navigation = useNavigation();
  const look = useLook();
  const { t } = useI18nFormat();
  const { press } = useHandlers({ press: onPress });
  const label = kind ? t(KINDS[kind].label) : '';
  useLayoutEffect(() => {
    if (!kind) return navigation.setOptions({ headerRight: undefined });
    const common = { action, noDisable, accessibilityLabel: label, onPress: press };
    const glyph = KINDS[kind][look];
    navigation.setOptions({
      headerRight: () =>
        look === 'new' ? (
          <CircleButton {...common}>
            <CustomIcon name={glyph} size={22} color={AppTheme.newLabelColor} />
          </CircleButton>
        ) : (
          <TouchWithRoleControl {...common} style={styles.button}>
            <CustomIcon name={glyph} size={24} color="#fff" />
          </TouchWithRoleControl>
        ),
    });
  }, [navigation, kind, look, label, action, noDisable, press]);
}

const styles = StyleSheet.create({ button: { paddingHorizontal: 16, paddingVertical: 10 } });
