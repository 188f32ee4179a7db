/*
 * Dresses the shared button in red gradients. The caller's props are spread last, so they can
 * override these settings; without a title the translated `base.del` text appears.
 */
import { useI18nFormat } from '../../i18n';
import { TButton, type TButtonProps } from './TButton';

/** The red button of an action that removes something. */
export function DeleteButton({ title, ...props }: TButtonProps) {
  const { t } = useI18nFormat();
  return (
    <TButton
      borderGradientColor={['rgba(210, 85, 65, 1)', 'rgba(255, 140, 119, 1)']}
      backgroundGradientColors={['rgba(174, 55, 40, 1)', 'rgba(203, 64, 46, 1)', 'rgba(255, 98, 77, 1)']}
      innerShadow={false}
      borderWidth={1}
      title={title ?? t('base.del')}
      {...props}
    />
  );
}
