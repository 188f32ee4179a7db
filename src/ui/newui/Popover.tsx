import { isValidElement } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { InfoGlyph } from '../shared/icons/glyphs';
import { CustomIcon, CustomIconNew, Icon } from '../shared/icons/icons';
import { PopoverPortal, type PopoverPortalProps } from './PopoverPortal';

type Props = Pick<PopoverPortalProps, 'from' | 'content' | 'placement' | 'offset' | 'isClassic'> & { color?: string; iconSize?: number };

const ICONS: unknown[] = [CustomIcon, CustomIconNew, Icon, InfoGlyph];

/** A popover behind a small information icon, or behind the element given as `from`. */
export function Popover({ from, color = '#4D5055', iconSize = 13, ...popover }: Props) {
  const { t } = useI18nFormat();
  // A bare icon takes neither a press nor a ref: it gets a touchable around it.
  const isIcon = isValidElement(from) && ICONS.includes(from.type);
  const anchor =
    from && !isIcon ? (
      from
    ) : (
      <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.tip')} activeOpacity={1} hitSlop={14} style={styles.anchor}>
        {from ?? <InfoGlyph size={iconSize} color={color} />}
      </TouchableOpacity>
    );
  return <PopoverPortal from={anchor} {...popover} />;
}

const styles = StyleSheet.create({ anchor: { padding: 2 } });
