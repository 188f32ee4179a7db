/*
 * Shows an explanation behind a small icon, with the look deciding how it opens. The new look
 * hands the text to a popover, while the classic one keeps its own open state for a dialog that
 * closes on a backdrop press.
 */
import { useState } from 'react';
import { TouchableOpacity } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Popover } from '../../../ui/newui/Popover';
import { InfoGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../../ui/shared/icons/icons';

/** An icon that explains what stands before it: in a dialog in the classic look, in a popover in the new one. */
export function Hint({ title, text, color }: { title: string; text: string; color?: string }) {
  const { t } = useI18nFormat();
  const { hint } = useColors();
  const [isOpen, setOpen] = useState(false);
  // `title` and `color` count only in the classic look. The other hooks stand above this return so
  // that their order holds when the look changes.
  if (useLook() === 'new') return <Popover from={<CustomIcon name="icon_app_help" size={18} color={hint} />} content={text} />;
  return (
    <>
      <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.tip')} hitSlop={14} onPress={() => setOpen(true)}>
        <InfoGlyph size={16} color={color ?? hint} />
      </TouchableOpacity>
      <RemindModal visible={isOpen} title={title} content={text} onBackdropPress={() => setOpen(false)} />
    </>
  );
}
